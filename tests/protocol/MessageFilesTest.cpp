#include "Reader.h"
#include "Wire.h"
#include "tests/support/TemporaryFolder.h"

#include <gtest/gtest.h>

using namespace messages;

TEST(MessageFiles, TellTheLineOfEveryMistake) {
    const std::pair<const char*, const char*> cases[] = {
        {"Module_Farm::procHarvest 6 harvest", "3: a reply ends with: -> <panel> …, ignored, ignored1 or own"},
        {"Module_Farm::procHarvest 6 harvest -> farmlnd", "3: no panel is called 'farmlnd'"},
        {"Module_Farm::procHarvest 6 harvest -> farmland:91\nModule_Farm::procPlant 5 plant -> farmland:91",
         "4: 'farmland:91': this tag stands for 'harvest' there"},
        {"Module_Farm::procHarvst 6 harvest own", "3: the handler of 'harvest' is procHarvest"},
        {"Module_Farm::sendHarvest 6 harvest 7=收获成功",
         "3: only 'own', 'move', 'deed' and 'alone' may follow the action of a request, and what a deed has done"},
        {"Module_Farm::sendHarvest 6 harvest\n    number id", "4: expected: <type> <field>"},
        {"Module_Farm::sendHarvest 6 harvest\n        int id", "4: indented too far"},
        {"Module_Farm::sendHarvest 6 harvest\n    list ids seed", "4: there is no record 'seed'"},
        {"Module_Farm::sendHarvest 6 harvest\nModule_Farm::procHarvest 7 harvest own",
         "3: the reply 'harvest' has id 7"},
        {"Module_Farm::procHarvest 6 harvest own\nModule_Farm::procPlant 6 plant own",
         "4: action 6 has a handler already"},
    };
    for (const auto& [line, mistake] : cases) {
        const TemporaryFolder folder;
        const std::string file =
            folder.write("farm.txt", std::string("# The herb garden.\nmodule 13 farm Module_Farm\n") + line + "\n");
        Reader reader;
        reader.readAll({file});
        ASSERT_FALSE(reader.mistakes().empty()) << line;
        EXPECT_EQ(reader.mistakes().front(), file + ":" + mistake);
    }
}

TEST(MessageFiles, GiveTheStandInServerItsBytes) {
    const TemporaryFolder folder;
    folder.write("farm.txt", R"(module 13 farm Module_Farm
Module_Farm::sendPlant 5 plant
    enum type
    short place
    list helpers
        int id
Module_Farm::procPlant 5 plant own
    byte result
    string name
    structure owner
        long coins
    list seeds
        int id
)");
    const Wire wire(folder.path);
    using namespace std::string_literals;

    const Wire::Frame reply =
        wire.reply("farm.plant", {{"result", -1}, {"name", "草"}, {"seeds", {{{"id", 7}}, {{"id", 258}}}}});
    EXPECT_EQ(reply.module, 13);
    EXPECT_EQ(reply.action, 5);
    EXPECT_EQ(reply.body, "\xff\0\x03草\0\0\0\0\0\0\0\0\0\x02\0\0\0\x07\0\0\x01\x02"s);
    EXPECT_THROW(wire.reply("farm.plant", {{"resutl", 0}}), std::runtime_error);

    const std::string body = "\xff\xff\xfe\0\x02\0\0\0\x01\0\0\0\x02"s;
    const Wire::Request request = wire.request(13, 5, body);
    EXPECT_EQ(request.name, "farm.plant");
    EXPECT_EQ(request.fields, nlohmann::json::parse(R"({"type": 255, "place": -2, "helpers": [1, 2]})"));
    EXPECT_THROW(wire.request(13, 5, body.substr(0, 9)), std::runtime_error);
    EXPECT_THROW(wire.request(13, 5, body + "x"), std::runtime_error);
}
