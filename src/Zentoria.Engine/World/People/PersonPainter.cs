using SkiaSharp;
using Zentoria.Engine.Content.Art;
using Zentoria.Engine.Content.Maps;

namespace Zentoria.Engine.World.People;

/// <summary>Draws somebody layer by layer. Drawing order, tints and what a hat hides are the same for figures and portraits.</summary>
public sealed class PersonPainter(ArtLibrary art, PersonCatalog catalog)
{
    static readonly (string Category, string Place)[] stack =
    [
        ("shadow", ""), ("extras", "_back"), ("body", "_back"), ("tops", "_back"), ("hands", "_back"), ("hats", "_back"), ("hair", "_back"),
        ("body", ""), ("shoes", ""), ("bottoms", ""), ("tops", ""), ("bottoms", "_over"), ("extras", "_mid"), ("body", "_arm"), ("tops", "_arm"),
        ("hands", ""), ("body", "_head"), ("face", ""), ("hair", "_shade"), ("hats", "_shade"), ("eyes", ""), ("mouth", ""),
        ("facial_hair", ""), ("glasses", ""), ("hair", ""), ("hats", ""), ("extras", ""),
    ];

    /// <summary>What reaches below the hips.</summary>
    static readonly HashSet<(string Category, string Place)> legs =
        [("body", "_back"), ("tops", "_back"), ("body", ""), ("shoes", ""), ("bottoms", ""), ("tops", ""), ("bottoms", "_over")];

    /// <summary>What bends with them.</summary>
    static readonly HashSet<(string Category, string Place)> arms =
        [("body", "_back"), ("tops", "_back"), ("hands", "_back"), ("body", "_arm"), ("tops", "_arm"), ("hands", "")];

    public PersonCatalog People => catalog;

    public static SKSize FigureSize { get; } = new(128, 160);
    public static SKPoint FigureFoot { get; } = new(64, 148);
    public static SKSize PortraitSize { get; } = new(512, 512);

    /// <summary>What fits into a hood that is open in front: a fringe, but no locks or buns.</summary>
    static readonly SKRect figureHood = new(40, 23, 88, 59), portraitHood = new(122, 116, 390, 318);

    /// <summary>Steps: 1 stands, 2 and 3 have a foot in front.</summary>
    /// <param name="holds">Has both hands before the body, round something that is drawn over it.</param>
    public void DrawFigure(SKCanvas canvas, PersonLook look, MapFacing facing, int step, bool shadow = true, MapPosture posture = MapPosture.Stands,
        bool holds = false)
    {
        canvas.Save();
        if (facing == MapFacing.Left) canvas.Concat(new SKMatrix(-1, 0, 2 * FigureFoot.X, 0, 1, 0, 0, 0, 1));
        var direction = facing switch { MapFacing.Up => "up", MapFacing.Down => "down", _ => "right" };
        if (shadow) art.Picture($"people/skins/shadow/ground/{direction}_{step}").Draw(canvas);
        canvas.Translate(0, PersonBend.DropOf(posture, facing));
        var lower = step == 1 ? 0 : 1.5f;
        var hood = figureHood;
        hood.Offset(0, lower);
        // What they have in the hand is laid aside for something else, and on the floor.
        if (holds || posture == MapPosture.Kneels) look = look.Without(x => catalog.WornAs(x) == PersonWear.Hand);
        Draw(canvas, look, "people/skins", $"{direction}_{step}", $"{direction}_{step}",
            35.7f + lower, hood, PersonBend.Of(posture, facing), holds ? facing : null);
        canvas.Restore();
    }

    /// <summary>Head and shoulders; what has no such expression keeps its usual drawing.</summary>
    public void DrawPortrait(SKCanvas canvas, PersonLook look, PersonExpression expression) =>
        Draw(canvas, look, "people/portraits", expression.ToString().ToLowerInvariant(), "any", 191, portraitHood);

    void Draw(SKCanvas canvas, PersonLook look, string folder, string pose, string usualPose, float brim, SKRect hood, PersonBend[]? bends = null,
        MapFacing? holding = null)
    {
        var hidden = Hidden(look);
        foreach (var (category, place) in stack)
        {
            if (category == "shadow" || hidden.Contains(category)) continue;
            canvas.Save();
            if (category == "hair" && hidden.Contains("cut")) canvas.ClipRect(new SKRect(-1000, brim, 1000, 1000), antialias: true);
            if (category == "hair" && hidden.Contains("locks"))
                canvas.ClipRoundRect(new SKRoundRect(hood, hood.Width / 2.5f, hood.Height / 2), antialias: true);
            if (holding is { } facing && arms.Contains((category, place)) && PersonGrip.Of(facing, place) is { } grips)
                foreach (var grip in grips) grip.Draw(canvas, () => DrawLayers(pose[..^1] + "1"));
            else if (bends is not null && legs.Contains((category, place)))
                foreach (var bend in bends) bend.Draw(canvas, () => DrawLayers(pose));
            else DrawLayers(pose);
            canvas.Restore();

            void DrawLayers(string pose)
            {
                foreach (var layer in look.Layers)
                    if (layer.Category == category)
                        DrawPlace(canvas, layer, $"{folder}/{category}/{layer.Element}/", pose, usualPose, place);
            }
        }
    }

    void DrawPlace(SKCanvas canvas, PersonLayer layer, string folder, string pose, string usualPose, string place)
    {
        var tinted = layer.Category != "mouth";
        DrawInk("", tinted ? layer.Tint : null);
        DrawInk("_keep", null);
        DrawInk("_trim", tinted ? layer.SecondTint : null);

        void DrawInk(string ink, SKColor? tint)
        {
            var file = folder + pose + place + ink;
            if (!art.Exists(file)) file = folder + usualPose + place + ink;
            if (art.Exists(file)) art.Picture(file).Draw(canvas, tint);
        }
    }

    HashSet<string> Hidden(PersonLook look)
    {
        var hidden = new HashSet<string>();
        foreach (var layer in look.Layers)
            if (layer.Category == "hats" && catalog.Element("hats", layer.Element) is { Hides: not "" } hat)
                hidden.UnionWith(hat.Hides.Split(' ', '+'));
        return hidden;
    }
}

public enum PersonExpression { Calm, Happy, Sad, Surprised }
