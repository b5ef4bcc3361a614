namespace Zentoria.Toolkit.Utilities;

public sealed class HideObjectInIOSProduction : PlatformObject
{
    [Authored] bool _runtime = false;

    protected override bool IsWanted => !(Utils.IsIOS(_runtime) && Utils.IsProd);
}
