using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Canvas.Controls;

/// <summary>One row of a <see cref="RecyclingList"/>; it shows other data as the list is scrolled.</summary>
public sealed class RecyclingListItem : Component
{
    public RecyclingList? List { get; private set; }

    public int Row { get; private set; } = -1;

    internal void Assign(RecyclingList list, int row) => (List, Row) = (list, row);
}
