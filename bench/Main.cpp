#include <cstdio>
#include <cstring>

#include "ImportBench.h"

int main(int argc, char** argv) {
  if (argc == 2 && std::strcmp(argv[1], "import") == 0) return BenchImport();
  std::fputs("usage: ranika-bench import\n", stderr);
  return 2;
}
