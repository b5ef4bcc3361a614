namespace Zentoria.Toolkit.Utilities;

public sealed class EditorOnlyObject : PlatformObject
{
    protected override bool IsWanted => Utils.IsEngineEditor(false);
}
