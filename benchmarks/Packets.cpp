// A reply with a thousand records unpacked, a request packed, against a general format for the same data.
#include "benchmarks/Bench.h"
#include "core/Values.h"
#include "engine/objects/Array.h"
#include "network/BigEndian.h"
#include "network/PacketLayout.h"

#include <nlohmann/json.hpp>

using namespace Zelvan;
using nlohmann::json;

namespace {
// Compares PacketLayout with MessagePack as nlohmann's JSON library reads and writes it, first for
// unpacking one reply with a thousand records, then for packing a thousand requests. One table of
// fields describes the layout and also fills both sides with the same values. All input is
// prepared before the clock starts, so only the conversion is timed.
constexpr int records = 1000, requests = 1000;

// A size of 0 marks a text, which is written as a length of two bytes and then its bytes. The
// other sizes must agree with what the layout reads for the type.
struct Field {
    const char* type;
    const char* name;
    int bytes;
};
// The order matters: the layout's description and the bytes of the body both follow it.
const Field fields[] = {{"int", "farmland_id", 4},       {"int", "cd", 4},
                        {"short", "farmland_level", 2},  {"enum", "is_plant", 1},
                        {"int", "player_role_id", 4},    {"string", "player_role_name", 0},
                        {"int", "player_role_level", 4}, {"int", "player_role_experience", 4},
                        {"int", "max_experience", 4},    {"int", "herbs_id", 4},
                        {"string", "sign", 0},           {"long", "coins", 8}};
// The first ten fields, up to herbs_id; the second text and the only eight-byte number are left
// out.
constexpr int requestFields = 10;

Array* describe(int count) {
    Array* list = Array::create();
    for (int i = 0; i < count; ++i)
        list->append(record({{"type", box(fields[i].type)}, {"name", box(fields[i].name)}}));
    return list;
}

// Stays within 0 to 99, so it fits even the field of one byte. Record 3, field 4 gives (93 + 28) %
// 100 = 21.
int numberOf(int record, int field) {
    return (record * 31 + field * 7) % 100;
}
std::string textOf(int record) {
    return "草药师" + std::to_string(record);
}

json recordOf(int record, int count) {
    json values;
    for (int i = 0; i < count; ++i) {
        if (fields[i].bytes)
            values[fields[i].name] = numberOf(record, i);
        else
            values[fields[i].name] = textOf(record);
    }
    return values;
}

void unpack() {
    std::string body;
    // The list starts with its number of records in two bytes, which sets 65,535 as the most that
    // records may be.
    appendNumber(body, records, 2);
    json list;
    for (int record = 0; record < records; ++record) {
        for (int i = 0; i < int(std::size(fields)); ++i) {
            if (fields[i].bytes) {
                appendNumber(body, numberOf(record, i), fields[i].bytes);
            } else {
                // The length counts bytes, not characters: three Chinese characters of three bytes
                // in UTF-8 and one digit make 10.
                appendNumber(body, textOf(record).size(), 2);
                body += textOf(record);
            }
        }
        list.push_back(recordOf(record, std::size(fields)));
    }
    const std::vector<std::uint8_t> general = json::to_msgpack({{"list", list}});

    Array* plots = Array::create();
    // The reply has a single field, a list, whose type is itself the description of a record's
    // fields.
    plots->append(::record({{"type", describe(std::size(fields))}, {"name", box("list")}}));
    const PacketLayout layout(plots);
    bench::compare(
        "unpack", 0.35,
        [&] {
            Dictionary reply;
            layout.unpack(body, reply);
            bench::keep(reply);
        },
        [&] { bench::keep(json::from_msgpack(general)); });
}

void pack() {
    const PacketLayout layout(describe(requestFields));
    const json general = recordOf(1, requestFields);
    Dictionary values;
    for (int i = 0; i < requestFields; ++i) {
        if (fields[i].bytes)
            values.set(box(numberOf(1, i)), fields[i].name);
        else
            values.set(box(textOf(1)), fields[i].name);
    }
    bench::compare(
        "pack", 0.42,
        [&] {
            for (int i = 0; i < requests; ++i) {
                // A new string for each request, since to_msgpack also returns a new buffer each
                // time.
                std::string body;
                layout.pack(values, body);
                bench::keep(body);
            }
        },
        [&] {
            for (int i = 0; i < requests; ++i) bench::keep(json::to_msgpack(general));
        });
}
}  // namespace

int main() {
    unpack();
    pack();
}
