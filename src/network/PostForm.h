// Asks a web service and waits for its answer, which is handed over before the call returns.
#pragma once

#include "core/Names.h"

#include <functional>
#include <string>
#include <string_view>

namespace engine {
class Dictionary;
}

namespace Zelvan {

// Null: the service could not be reached, or answered with something else than a JSON object.
using TakeAnswer = std::function<void(Dictionary* answer)>;

void postForm(const std::string& url, Dictionary* fields, const TakeAnswer& done);
// To an operation of the account service: accountPost("bind_role", fields, …).
void accountPost(const std::string& operation, Dictionary* fields, const TakeAnswer& done);
// Without waiting: the answer comes later, if anybody cares. Several go out and come back in order. Main thread.
void tellAccountService(const std::string& operation, Dictionary* fields, const TakeAnswer& done = {});
// The result of an answer: 0 is good, -1 stands for no answer and for one that does not say.
int errorOf(Dictionary* answer);

// What an address answers to a plain request. Status 0: it could not be reached.
struct Page {
    int status = 0;
    std::string body;
};
Page getPage(const std::string& url);

// For a value in an address: "乙 &" becomes "%E4%B9%99%20%26".
std::string escapeQuery(std::string_view text);

}  // namespace Zelvan
