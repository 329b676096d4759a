/*
 * Reads a text drawing, turns it into islands centred on the origin and prints them as JSON.
 * Problems go to the error stream, so the output can be redirected straight into a file; they make
 * the exit code 1, but the islands are printed all the same.
 */
#include "engine/data/RecordWriting.h"
#include "level-content/islands/IslandByGrid.h"

#include <cstdlib>
#include <fstream>
#include <iostream>

constexpr char Help[] = R"(Turns a drawing of islands into the "generators" of a level file.
  paint-islands DRAWING.txt [CELL SIZE]

    ..####..
    .##oo##.        # land, o a hole in it, all else the sea; the last line is nearest to the player
    .######.
)";

int main(int argc, char** argv) {
    std::ifstream file(argc > 1 ? argv[1] : "");
    const float cell = argc > 2 ? std::strtof(argv[2], nullptr) : 2;
    // Written as a negation so that NaN is refused too, along with text that reads as 0.
    if (!file || !(cell > 0)) {
        if (!file && argc > 1 && argv[1][0] != '-') std::cerr << argv[1] << ": can't be read\n";
        std::cerr << Help;
        return 2;
    }
    std::vector<std::string> lines;
    std::size_t width = 0;
    for (std::string line; std::getline(file, line); lines.push_back(line))
        width = std::max(width, line.size());
    // Half the drawing's size: 8 by 3 cells of size 2 start at x -8 and z -3.
    const Engine::Vec3 origin(-cell * float(width) / 2, 0, -cell * float(lines.size()) / 2);
    Game::IslandGenerator settings;
    settings.config = "main";
    settings.tangentScale = 1;
    std::vector<std::string> problems;
    const auto islands =
        Game::CreateIslandsByGrid(Game::ReadIslandDrawing(lines), settings, cell, origin, problems);
    for (const std::string& problem : problems) std::cerr << argv[1] << ": " << problem << '\n';
    std::cout << Engine::WriteJson({{"generators", Engine::ToJson(islands)}}, 4) << '\n';
    return problems.empty() ? 0 : 1;
}
