#pragma once

namespace QorCommon {

/// Data that somebody hands to a component.
class IComponentDataLink {
public:
    virtual ~IComponentDataLink() = default;
};

class IComponentDataAccessPoint {
public:
    virtual ~IComponentDataAccessPoint() = default;
    virtual IComponentDataLink* ComponentDataLink() const = 0;
    virtual bool IsLinked() const = 0;
    /// A link of the wrong kind changes nothing.
    virtual void SetLink(IComponentDataLink* link) = 0;
};

/// Takes links of one kind; it doesn't own them.
template <class TLink> class ComponentDataAccessPoint final : public IComponentDataAccessPoint {
public:
    TLink* Link() const { return link; }
    IComponentDataLink* ComponentDataLink() const override { return link; }
    bool IsLinked() const override { return link; }
    void SetLink(IComponentDataLink* newLink) override {
        if (auto* taken = dynamic_cast<TLink*>(newLink)) link = taken;
    }

private:
    TLink* link = nullptr;
};

} // namespace QorCommon
