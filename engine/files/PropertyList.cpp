/*
 * Reads XML property lists into dictionaries, arrays and strings, and keeps the trees of files
 * that are read repeatedly. A recursive reader builds the tree, and one bad element anywhere makes
 * the whole list null. The kept trees stand in a list guarded by the mutex, the last used in
 * front, and count only while the file's text is unchanged. Callers get new containers around the
 * kept strings, so what they do to a container can't reach the kept tree.
 */
#include "engine/files/PropertyList.h"

#include "engine/objects/Array.h"
#include "engine/objects/Dictionary.h"
#include "engine/objects/Ref.h"
#include "engine/objects/String.h"

#include <pugixml.hpp>

#include <algorithm>
#include <list>
#include <mutex>
#include <string_view>

namespace engine {

namespace {
// Bounds the recursion of read() and so of fresh(). The root has depth 0; an element at depth 64
// is still read, one at 65 spoils the list.
constexpr int deepestList = 64;
constexpr std::size_t mostKept = 32;
// Together with mostKept this limits the kept texts to 32 * 256 KiB = 8 MiB, the trees not
// counted.
constexpr std::size_t longestKept = 256 * 1024;

struct KeptList {
    std::string file, text;
    Ref<Dictionary> root;  // shared by threads, never changed
};
std::mutex mutex;
std::list<KeptList> kept;  // last used first

pugi::xml_node nextElement(pugi::xml_node node) {
    while (node && node.type() != pugi::node_element) node = node.next_sibling();
    return node;
}

std::string textOf(pugi::xml_node node) {
    std::string text;
    for (pugi::xml_node part : node) text += part.value();  // a comment may stand between two parts
    return text;
}

Ref<Object> read(pugi::xml_node node, int depth);

Ref<Object> readDictionary(pugi::xml_node node, int depth) {
    auto dictionary = make<Dictionary>();
    for (pugi::xml_node key = nextElement(node.first_child()); key;) {
        const pugi::xml_node value = nextElement(key.next_sibling());
        if (std::string_view(key.name()) != "key") return nullptr;
        // A key without a value ends up here too: the empty node has no name, so read() gives null
        // and the list is refused.
        const Ref<Object> object = read(value, depth);
        if (!object) return nullptr;
        dictionary->set(object.get(), textOf(key));
        key = nextElement(value.next_sibling());
    }
    return dictionary;
}

Ref<Object> readArray(pugi::xml_node node, int depth) {
    auto array = make<Array>();
    for (pugi::xml_node item = nextElement(node.first_child()); item; item = nextElement(item.next_sibling())) {
        const Ref<Object> object = read(item, depth);
        if (!object) return nullptr;
        array->append(object.get());
    }
    return array;
}

// Null for anything that is no part of a property list.
Ref<Object> read(pugi::xml_node node, int depth) {
    const std::string_view kind = node.name();
    if (depth > deepestList) return nullptr;
    if (kind == "dict") return readDictionary(node, depth + 1);
    if (kind == "array") return readArray(node, depth + 1);
    if (kind == "true") return make<String>("1");
    if (kind == "false") return make<String>("0");
    for (const char* leaf : {"string", "integer", "real", "date", "data"})
        if (kind == leaf) return make<String>(textOf(node));
    return nullptr;
}

// New containers with the same texts, which never change.
Ref<Object> fresh(Object* from) {
    if (Dictionary* dictionary = from->dictionaryValue()) {
        // Counts on copy() to bring the texts over, so only nested containers are replaced. The
        // loop walks the original, which stays unchanged while the copy is written.
        auto copied = Ref<Dictionary>::adopt(dictionary->copy());
        std::string key;
        for (auto cursor = dictionary->begin(); Object* value = cursor.next(&key);)
            if (value->valueKind() != ValueKind::text) copied->set(fresh(value).get(), key);
        return copied;
    }
    if (Array* array = from->arrayValue()) {
        auto copied = make<Array>();
        for (Object* value : *array) copied->append(fresh(value).get());
        return copied;
    }
    return from;
}

Dictionary* freshRoot(const Ref<Dictionary>& root) {
    const Ref<Object> copied = fresh(root.get());
    // The local Ref lets go on return; this reference is the one the caller gets.
    copied->retain();
    return copied->dictionaryValue();
}
}  // namespace

Dictionary* PropertyList::parse(const std::string& text) {
    pugi::xml_document document;
    // Blanks that are an element's only content are kept, so a string of one space stays a space.
    // Those between elements are dropped.
    const unsigned options = pugi::parse_default | pugi::parse_ws_pcdata_single;
    if (!document.load_buffer(text.data(), text.size(), options)) return nullptr;
    const pugi::xml_node root = nextElement(document.child("plist").first_child());
    const Ref<Object> object = read(root, 0);
    if (!object || !object->dictionaryValue()) return nullptr;
    object->retain();
    return object->dictionaryValue();
}

Dictionary* PropertyList::parse(const std::string& file, std::string text) {
    if (text.size() > longestKept) return parse(text);
    Ref<Dictionary> root;
    {
        std::lock_guard lock(mutex);
        const auto found =
            std::find_if(kept.begin(), kept.end(), [&](const KeptList& list) { return list.file == file; });
        if (found != kept.end() && found->text == text) {
            root = found->root;
            kept.splice(kept.begin(), kept, found);
        } else if (found != kept.end()) {
            kept.erase(found);
        }
    }
    // Copied after the lock is released, so other threads needn't wait. The Ref in root keeps the
    // tree alive even if purge() or a newer list drops the entry meanwhile.
    if (root) return freshRoot(root);

    root = Ref<Dictionary>::adopt(parse(text));
    if (!root) return nullptr;
    {
        std::lock_guard lock(mutex);
        // Parsing ran without the lock, so two threads may each add the same file. The look-up
        // then finds the front entry, and the other drifts to the end.
        kept.push_front({file, std::move(text), root});
        if (kept.size() > mostKept) kept.pop_back();
    }
    return freshRoot(root);
}

void PropertyList::purge() {
    std::lock_guard lock(mutex);
    kept.clear();
}

}  // namespace engine
