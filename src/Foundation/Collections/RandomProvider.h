#pragma once

namespace vtl {

// Where picks and shuffles take their chance from.
class IRandomProvider {
public:
    virtual ~IRandomProvider() = default;

    virtual int Range(int minInclusive, int maxExclusive) = 0;
    virtual float Range(float minInclusive, float maxInclusive) = 0;
    virtual float Range() = 0; // from 0 to 1, both included
};

// The running application's source of chance, which the whole game shares.
class EngineRandomProvider : public IRandomProvider {
public:
    static EngineRandomProvider& GetInstance();

    int Range(int minInclusive, int maxExclusive) override;
    float Range(float minInclusive, float maxInclusive) override;
    float Range() override;

private:
    EngineRandomProvider() = default;
};

} // namespace vtl
