/*
 * Checks how a text field, its delegate and the keyboard work together. Input and keyboard changes
 * wait until Director::frame() runs, so a test acts, lets a frame pass and then compares what the
 * delegate has noted. The fixture opens a view without drawing and puts the field into a running
 * scene. It also keeps its own reference, so the field outlives its removal from the scene.
 */
#include "engine/engine.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {
// A field that is its own delegate and writes down what it hears. Returning true from onInsert()
// or onDelete() refuses the edit.
struct Field : TextField, TextFieldDelegate {
    std::vector<std::string> seen;
    bool refuses = false;

    Field() : TextField("名字", "", 20) { setDelegate(this); }
    bool onInsert(TextField*, const char* text, int bytes) override {
        seen.push_back("insert " + std::string(text, std::size_t(bytes)));
        return refuses;
    }
    bool onDelete(TextField*, int bytes) override {
        seen.push_back("delete " + std::to_string(bytes));
        return refuses;
    }
    void keyboardWillShow(const KeyboardInfo& info) override { note("will show", info); }
    void keyboardDidShow(const KeyboardInfo& info) override { note("did show", info); }
    void keyboardWillHide(const KeyboardInfo& info) override { note("will hide", info); }
    void keyboardDidHide(const KeyboardInfo& info) override { note("did hide", info); }
    void note(const std::string& what, const KeyboardInfo& info) {
        // The upper edge of the keyboard's final place: 288 when it is open and 0 when it is
        // hidden.
        seen.push_back(what + ' ' + std::to_string(int(info.end.maxY())));
    }
    // Empties the list as it hands it over, so the next comparison sees only what came since.
    std::vector<std::string> take() { return std::exchange(seen, {}); }
};

struct TextFieldTest : testing::Test {
    Ref<Field> field = make<Field>();
    void SetUp() override {
        View::open(View::none, 960, 640);
        auto* scene = new Scene;
        scene->addChild(field.get());
        Director::run(scene);
        // The scene was made with new, so the test holds one count of its own. It is given up only
        // after Director::run() has taken the scene.
        scene->release();
        Director::frame(0);
    }
};

using Seen = std::vector<std::string>;
}  // namespace

TEST_F(TextFieldTest, HearsOfTheKeyboardAlsoWhenItHides) {
    field->attachToKeyboard();
    Director::frame(0);
    EXPECT_EQ(field->take(), (Seen{"will show 288", "did show 288"}));
    field->detachFromKeyboard();
    Director::frame(0);
    EXPECT_EQ(field->take(), (Seen{"will hide 0", "did hide 0"}));
}

TEST_F(TextFieldTest, OpensThePhonesOwnKeyboardOnItsTextAndKeepsThatOutOfTheJournal) {
    Seen phone;
    Jni::standIn("Activity", "showKeyboard", [&phone](const std::vector<Jni::Value>& given) {
        const Bytes& text = std::get<Bytes>(given.at(0));
        phone.push_back("show " + std::string(text.begin(), text.end()));
        // Answering true says that the phone has shown its keyboard, and the engine then reports
        // none of its own to the field.
        return true;
    });
    Jni::standIn("Activity", "hideKeyboard", [&phone](const std::vector<Jni::Value>&) {
        phone.push_back("hide");
        return true;
    });
    field->setString("密语");
    Journal::start();
    field->attachToKeyboard();
    field->attachToKeyboard();
    field->detachFromKeyboard();
    Director::frame(0);
    EXPECT_EQ(phone, (Seen{"show 密语", "show 密语", "hide"}));
    EXPECT_EQ(field->take(), Seen{}) << "the phone tells itself where its keyboard is";
    EXPECT_FALSE(Journal::has("密语"));
    Journal::stop();
    // The functions set above refer to the local list, so they must be gone before it is.
    for (const char* method : {"showKeyboard", "hideKeyboard"}) Jni::standIn("Activity", method, {});
}

TEST_F(TextFieldTest, GetsEachEditAsOneWholeText) {
    // The label's own getString() gives what is displayed, here the placeholder, while the field's
    // gives the text entered.
    EXPECT_EQ(field->Label::getString(), "名字");
    field->attachToKeyboard();
    Director::frame(0);
    field->take();

    Input::type("仙");
    Input::type("侠\n");
    Input::backspace();
    Input::backspace();
    Director::frame(0);
    // Inserts carry the whole text as it would become, deletions the number of bytes lost: 1 for
    // the line break and 3 for the Chinese character in UTF-8.
    EXPECT_EQ(field->take(), (Seen{"insert 仙", "insert 仙侠\n", "delete 1", "delete 3"}));
    EXPECT_EQ(field->getString(), "仙");
    EXPECT_EQ(field->getCharCount(), 1);

    field->refuses = true;
    Input::type("a");
    Input::type("b");
    Director::frame(0);
    // The refused letter was not kept, otherwise the second insert would read 仙ab.
    EXPECT_EQ(field->take(), (Seen{"insert 仙a", "insert 仙b"}));

    field->refuses = false;
    Input::text("");
    Director::frame(0);
    EXPECT_EQ(field->take(), Seen{"delete 3"});
    EXPECT_EQ(field->Label::getString(), "名字");
    EXPECT_EQ(field->getCharCount(), 0);
}

TEST_F(TextFieldTest, LetsGoOfTheKeyboardWhenItLeaves) {
    field->attachToKeyboard();
    Director::frame(0);
    field->take();
    field->removeFromParent();
    Input::type("a");
    Director::frame(0);
    // Not even the hiding of the keyboard is reported to a field that has left the scene.
    EXPECT_EQ(field->take(), Seen{});
    EXPECT_EQ(TextField::getAttached(), nullptr);
}
