/*
 * Runs the benchmark that the first argument names and returns its status, 2 after printing the
 * usage for other arguments, or 1 after printing a standard exception's message.
 */
#include <cstdio>
#include <exception>
#include <string>

#include "ImportBench.h"
#include "PagesBench.h"

int main(int argc, char** argv) try {
  const std::string what = argc > 1 ? argv[1] : "";
  if (what == "import" && argc == 2) return BenchImport();
  if (what == "pages" && (argc == 3 || argc == 4)) return BenchPages(argv[2], argc == 4 ? argv[3] : "");
  std::fputs("usage: ranika-bench import\n       ranika-bench pages <database-folder> [part of a name]\n",
             stderr);
  return 2;
} catch (const std::exception& error) {
  std::fprintf(stderr, "%s\n", error.what());
  return 1;
}
