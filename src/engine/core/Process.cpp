/*
 * Reads the program's own arguments from /proc, where each ends in a zero byte, and hands them to
 * execv.
 */
#include "engine/core/Process.h"

#include <unistd.h>

#include <cerrno>
#include <fstream>
#include <string>
#include <vector>

namespace Engine {

std::error_code RestartProgram() {
    std::vector<std::string> arguments;
    std::ifstream stream("/proc/self/cmdline", std::ios::binary);
    for (std::string argument; std::getline(stream, argument, '\0');) arguments.push_back(argument);
    std::vector<char*> pointers;
    // Waits until the list is complete, since growing it could move the text that the pointers
    // refer to.
    for (std::string& argument : arguments) pointers.push_back(argument.data());
    pointers.push_back(nullptr);
    execv("/proc/self/exe", pointers.data());
    return {errno, std::generic_category()};
}

} // namespace Engine
