using Zentoria.Toolkit.Utilities;

namespace Zentoria.Toolkit.Pools;

public sealed class RandomStringSelectorFromArray : Component, IStringSelector
{
    [Authored] StringArrayDataHolder _data = null!;

    public string SelectString() => _data.Value.PickOneRandomElement() ?? "";
}
