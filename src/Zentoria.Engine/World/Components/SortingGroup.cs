using Zentoria.Engine.World.Drawing;

namespace Zentoria.Engine.World.Components;

/// <summary>Everything beneath its object is drawn together, at the depth of this object's place.</summary>
public sealed class SortingGroup : WorldRenderer
{
    internal List<WorldItem> Items { get; } = [];

    internal override WorldItem CreateItem() => new GroupItem(this);

    sealed class GroupItem(SortingGroup group) : WorldItem
    {
        public override void Move(double time)
        {
            Depth = group.Place.Y;
            var items = group.Items;
            for (var i = 0; i < items.Count; i++)
                items[i].Move(time);
            for (var i = 1; i < items.Count; i++)
                for (var at = i; at > 0 && items[at - 1].Order > items[at].Order; at--)
                    (items[at - 1], items[at]) = (items[at], items[at - 1]);
        }

        public override void Draw(WorldCanvas canvas)
        {
            for (var i = 0; i < group.Items.Count; i++)
                if (group.Items[i].Visible) group.Items[i].Draw(canvas);
        }

        public override void Shine(LightMap map)
        {
            for (var i = 0; i < group.Items.Count; i++)
                group.Items[i].Shine(map);
        }
    }
}
