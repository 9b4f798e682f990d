// Memory that the process has never written to costs a fault for every page, in a virtual machine a dear one. A panel
// that opens needs some megabytes at once, so they are fetched while the player waits anyway, and then kept.
#pragma once

namespace engine {

// Afterwards the calling thread has room for a large panel at hand. Does nothing with allocators that would hand it
// straight back to the system, as the phones' and the sanitizers' do.
void reserveMemory();

}  // namespace engine
