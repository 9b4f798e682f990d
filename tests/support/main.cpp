// Where every test program starts. Failures print Chinese as Chinese, not as "\xE9\x9D\x92".
#include <gtest/gtest.h>

#include <memory>
#include <string>

namespace {
// The bytes above ASCII again; also without the quotes that part such a byte from a following digit.
std::string readable(std::string_view message) {
    std::string text;
    while (!message.empty()) {
        if (message.starts_with("\\\\")) {  // a backslash of the text itself
            text += message.substr(0, 2);
            message.remove_prefix(2);
            continue;
        }
        const std::string digits(message.starts_with("\\x") ? message.substr(2, 2) : "");
        const long byte = std::strtol(digits.c_str(), nullptr, 16);
        const bool isEscaped = byte >= 0x80;
        text += isEscaped ? char(byte) : message.front();
        message.remove_prefix(isEscaped ? 4 : 1);
        if (isEscaped && message.starts_with("\" \"")) message.remove_prefix(3);
    }
    return text;
}

class ReadablePrinter : public testing::EmptyTestEventListener {
public:
    explicit ReadablePrinter(testing::TestEventListener* printer) : printer_(printer) {}

    void OnTestStart(const testing::TestInfo& test) override { printer_->OnTestStart(test); }
    void OnTestPartResult(const testing::TestPartResult& part) override {
        printer_->OnTestPartResult(
            {part.type(), part.file_name(), part.line_number(), readable(part.message()).c_str()});
    }
    void OnTestEnd(const testing::TestInfo& test) override { printer_->OnTestEnd(test); }
    void OnTestIterationEnd(const testing::UnitTest& all, int round) override {
        printer_->OnTestIterationEnd(all, round);
    }

private:
    std::unique_ptr<testing::TestEventListener> printer_;
};
}  // namespace

int main(int count, char** arguments) {
    GTEST_FLAG_SET(print_utf8, false);  // or single texts would be printed twice
    testing::InitGoogleTest(&count, arguments);
    testing::TestEventListeners& listeners = testing::UnitTest::GetInstance()->listeners();
    listeners.Append(new ReadablePrinter(listeners.Release(listeners.default_result_printer())));
    return RUN_ALL_TESTS();
}
