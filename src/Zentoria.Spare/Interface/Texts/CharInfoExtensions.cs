using Zentoria.Engine.Text;

namespace Zentoria.Interface.Texts;

public static class CharInfoExtensions
{
    /// <summary>The place of the character among those that are drawn.</summary>
    public static int VisibleIndex(this in TextCharacter character) => character.VertexIndex / 4;
}
