// May refuse what happens to a text field by answering true.
#pragma once

namespace engine {

class TextField;

class TextFieldDelegate {
public:
    virtual ~TextFieldDelegate() = default;
    virtual bool onAttach(TextField*) { return false; }
    virtual bool onDetach(TextField*) { return false; }
    virtual bool onInsert(TextField*, const char* /*text*/, int /*bytes*/) { return false; }
    virtual bool onDelete(TextField*, int /*bytes*/) { return false; }
};

}  // namespace engine
