// Looking files up in an index of the size that the game has.
#include "core/resources/ArchiveIndex.h"
#include "benchmarks/Bench.h"
#include "core/ZVMD5.h"

#include <string>
#include <unordered_map>
#include <vector>

using namespace Zelvan;

// Makes 20,000 entries from the MD5 digests of made-up picture names and stores them twice: as raw
// bytes handed to the index in one piece, and in a hash map under the digest's hex text. Both
// sides then look up each name once per round.
int main() {
    constexpr int files = 20'000;
    std::vector<std::string> names;
    std::string entries;
    std::unordered_map<std::string, ArchiveEntry> byText;
    for (int i = 0; i < files; ++i) {
        names.push_back("ui_role/png_output_role_" + std::to_string(i) + ".png");
        const ZVMD5 digest(names.back());
        const ArchiveEntry entry{digest.digest(), digest.digest(), 100, 100, 1};
        entries.append(reinterpret_cast<const char*>(&entry), sizeof entry);
        byText.emplace(digest.hexdigest(), entry);
    }
    ArchiveIndex index;
    index.add(entries);

    const auto ours = [&] {
        for (const std::string& name : names) bench::keep(index.find(name)->size);
    };
    const auto reference = [&] {
        // The name is hashed within the measured time, because the index too is given the plain
        // name.
        for (const std::string& name : names) bench::keep(byText.find(ZVMD5(name).hexdigest())->second.size);
    };
    bench::compare("archive_index", 1.0, ours, reference);
}
