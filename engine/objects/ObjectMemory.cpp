#include "engine/objects/ObjectMemory.h"

#include <mutex>
#include <new>

namespace engine {

namespace {
constexpr std::size_t step = 16, kinds = 16;  // blocks of 16, 32 ... 256 bytes
constexpr int batchLength = 128;

// An unused block. The first one of a batch also carries what belongs to the batch.
struct Block {
    Block* next;
    Block* nextBatch = nullptr;
    int count = 0;
};

// Batches that threads gave back beyond their need, for threads that make objects and pass them on.
struct Shelf {
    std::mutex mutex;
    Block* batches = nullptr;

    void put(Block* batch, int count) {
        if (!batch) return;
        std::lock_guard lock(mutex);
        batch->count = count;
        batch->nextBatch = batches;
        batches = batch;
    }
    Block* take() {
        std::lock_guard lock(mutex);
        Block* batch = batches;
        if (batch) batches = batch->nextBatch;
        return batch;
    }
};
constinit Shelf shelves[kinds];

// A thread's own blocks of one size. The spare batch is full: taking and giving in turn stays inside the thread.
struct Store {
    Block* blocks = nullptr;
    Block* spare = nullptr;
    int count = 0;
};
constinit thread_local Store stores[kinds];

struct Tidier {
    ~Tidier() {
        for (std::size_t kind = 0; kind < kinds; ++kind) {
            shelves[kind].put(stores[kind].blocks, stores[kind].count);
            shelves[kind].put(stores[kind].spare, batchLength);
            stores[kind] = {};
        }
    }
    void wakeUp() {}
};
thread_local Tidier tidier;  // at the end of the thread

Block* cutAnew(std::size_t size) {
    char* memory = static_cast<char*>(::operator new(batchLength* size));
    Block* first = nullptr;
    for (int i = batchLength - 1; i >= 0; --i) first = new (memory + i * size) Block{first};
    first->count = batchLength;
    return first;
}

void fill(Store& store, std::size_t kind) {
    tidier.wakeUp();
    if (store.spare) {
        store = {store.spare, nullptr, batchLength};
        return;
    }
    Block* batch = shelves[kind].take();
    if (!batch) batch = cutAnew((kind + 1) * step);
    store = {batch, nullptr, batch->count};
}

void makeRoom(Store& store, std::size_t kind) {
    tidier.wakeUp();
    if (store.count == 0) return;
    shelves[kind].put(store.spare, batchLength);
    store = {nullptr, store.blocks, 0};
}
}  // namespace

void* ObjectMemory::take(std::size_t size) {
    const std::size_t kind = (size - 1) / step;
    if (kind >= kinds) return ::operator new(size);
    Store& store = stores[kind];
    if (store.count == 0) fill(store, kind);
    Block* block = store.blocks;
    store.blocks = block->next;
    --store.count;
    return block;
}

void ObjectMemory::giveBack(void* memory, std::size_t size) {
    if (!memory) return;
    const std::size_t kind = (size - 1) / step;
    if (kind >= kinds) return ::operator delete(memory);
    Store& store = stores[kind];
    if (store.count == 0 || store.count == batchLength) makeRoom(store, kind);
    store.blocks = new (memory) Block{store.blocks};
    ++store.count;
}

}  // namespace engine
