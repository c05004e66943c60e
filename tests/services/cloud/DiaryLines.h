#pragma once
#include <filesystem>
#include <fstream>
#include <regex>
#include <string>
#include <vector>

/// Empties the diary of a data folder, and gives its lines in short: "cloud event app_x a=integer:1 b=text:True".
inline std::vector<std::string> TakeDiaryLines(const std::filesystem::path& dataFolder) {
    static const std::regex whole(R"re(\{"time":"[^"]+","to":"(.*?)","kind":"(.*?)","name":"(.*?)",.*?\[(.*)\]\})re"),
        parameter(R"re(\{"name":"(.*?)","type":"(.*?)","value":"?(.*?)"?\},?)re");
    const std::filesystem::path file = dataFolder / "cloud/events.jsonl";
    std::vector<std::string> lines;
    std::ifstream stream(file);
    for (std::string line; std::getline(stream, line);)
        lines.push_back(std::regex_replace(std::regex_replace(line, whole, "$1 $2 $3$4"), parameter, " $1=$2:$3"));
    std::filesystem::remove(file);
    return lines;
}
