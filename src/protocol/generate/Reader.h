// Reads message files; src/protocol/README.md describes them.
#pragma once

#include "Messages.h"

#include <map>
#include <utility>

namespace messages {

class Reader {
public:
    // The modules in the order of their ids.
    std::vector<Module> readAll(std::vector<std::string> paths);

    // One "file:line: what is wrong" for each mistake in the files read so far.
    const std::vector<std::string>& mistakes() const { return mistakes_; }

private:
    struct Line {
        int number;
        int level;
        std::vector<std::string> words;
        std::string comment;
    };

    void readRecords(const std::string& path);
    Module read(const std::string& path);
    void split(const std::string& path);
    void readModuleLine(Module& module);
    void readMessage(Module& module);
    void readRequestWords(const Line& line, Message& request);
    void readEffect(const Line& line, const Module& module, Message& reply);
    void readReceiver(const Line& line, const std::string& word, int ownTag, Message& reply);
    std::vector<Field> readFields(int level);
    void readField(const Line& line, Field& field);
    void check(const Module& module);
    void checkLists(const std::vector<Field>& fields, int line);
    int number(const Line& line, const std::string& word);
    int panelCalled(const Line& line, const std::string& name);
    void complain(int line, const std::string& what);

    std::string path_;
    std::vector<Line> lines_;
    size_t at_ = 0;
    std::map<std::string, std::vector<Field>> records_;
    std::map<std::pair<int, int>, std::string> tags_;  // of a panel, and what each stands for
    std::vector<std::string> mistakes_;
};

}  // namespace messages
