// A picture on the graphics card: premultiplied, its edges clamped. Without GL it has only size and pixels.
#pragma once

#include "engine/geometry/Size.h"
#include "engine/objects/Object.h"
#include "engine/objects/Ref.h"

#include <string>

namespace engine {

class Image;

class Texture : public Object {
public:
    explicit Texture(Image* image);
    ~Texture() override;
    static Texture* create(Image* image);  // null for a null image

    Size getSize() const { return size_; }
    unsigned glName() const { return name_; }
    const std::string& getFile() const { return file_; }  // "" when it came from none
    void setAliased(bool aliased);                        // true: hard pixels; default smooth
    static int largestSize();

    // After a lost context: anew from its file, or from the pixels kept for it.
    void reload();

protected:
    void destroy() override;

private:
    friend class Textures;
    friend class RenderTexture;
    static void reloadAll();  // not only the cached ones
    void upload(const Image& image);
    void setFilter();

    Size size_;
    unsigned name_ = 0;
    bool aliased_ = false;
    std::string file_;
    Ref<Image> kept_;
};

}  // namespace engine
