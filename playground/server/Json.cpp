// The members of the JSON class, for all that include Call.h.
#include "playground/server/Call.h"

template class nlohmann::basic_json<>;
