#!/bin/bash
# What ./run and ./test share; sourcing it goes to the top folder. Run by itself, it only builds the programs.

set -euo pipefail
cd "$(dirname "${BASH_SOURCE[0]}")/.."

# Installs what packages.txt names and the system lacks. With everything there it needs neither rights nor network.
InstallPackages() {
  local package missing=() asRoot=()
  for package in $(grep -v '^#' packages.txt); do
    [[ $(dpkg-query -W -f='${db:Status-Status}' "$package" 2>/dev/null) == installed ]] || missing+=("$package")
  done
  if ((${#missing[@]} == 0)); then return; fi

  echo "Installing ${missing[*]}"
  if ((EUID != 0)); then asRoot=(sudo); fi
  if ! { "${asRoot[@]}" apt-get -qq update &&
    "${asRoot[@]}" env DEBIAN_FRONTEND=noninteractive \
      apt-get -qq install --no-install-recommends "${missing[@]}" >/dev/null; }; then
    echo "Please install these packages and try again: ${missing[*]}" >&2
    exit 1
  fi
}

# Build FOLDER [CMAKE OPTION...]
Build() {
  if command -v ccache >/dev/null; then export CMAKE_CXX_COMPILER_LAUNCHER=ccache; fi
  cmake --log-level=WARNING -S . -B "$@" -G Ninja
  cmake --build "$1"
}

if [[ ${BASH_SOURCE[0]} == "$0" ]]; then
  InstallPackages
  Build build
fi
