// A picture on the graphics card: premultiplied, its edges clamped. Without GL it has only a size.
#pragma once

#include "engine/geometry/Size.h"
#include "engine/objects/Object.h"
#include "engine/objects/Ref.h"

#include <memory>
#include <string>
#include <vector>

namespace engine {

class Decoding;
class Image;

class Texture : public Object {
public:
    explicit Texture(Image* image);
    ~Texture() override;
    static Texture* create(Image* image);  // null for a null image
    // So many pixels lie in one unit of the scene. They aren't kept: whoever finds it lost paints the text anew.
    static Texture* ofText(Image* image, float pixelsPerUnit);
    bool isLost() const { return isText_ && isDue_ && !kept_; }

    Size getSize() const { return size_; }  // in units; 0 until a picture has come from its server
    // The pixels go to the card at the first call, which may have to wait for them: what is never drawn never goes.
    unsigned glName() { return isDue_ ? handOver() : name_; }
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
    bool load(const std::string& file, bool mayComeLater);
    unsigned handOver();
    void upload(int width, int height, const std::vector<unsigned char>& premultiplied);
    void setFilter();

    Size size_;
    unsigned name_ = 0;
    bool aliased_ = false, isDue_ = true, isText_ = false;
    std::string file_;
    std::shared_ptr<Decoding> coming_;
    Ref<Image> kept_;
};

}  // namespace engine
