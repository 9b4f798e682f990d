// The demo's pictures, painted here so that it needs no files.
#pragma once

namespace engine {
class Texture;
}

engine::Texture* softDisc(int size);
engine::Texture* fishPicture(int width, int height);
