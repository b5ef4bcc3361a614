namespace Zentoria.Engine.Text;

/// <summary>The rounded box behind marked words; heights are parts of the text's size.</summary>
static class MarkBox
{
    public const float Side = 7, Corner = 8, Above = .98f, Below = .38f;
}
