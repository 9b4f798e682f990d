// A library as Java loads it, with a static object that would tell of its end.
namespace {
struct Witness {
    ~Witness() {
        if (end) *end = true;
    }
    bool* end = nullptr;
};
Witness witness;
}  // namespace

extern "C" __attribute__((visibility("default"))) void tellEnd(bool* end) {
    witness.end = end;
}
