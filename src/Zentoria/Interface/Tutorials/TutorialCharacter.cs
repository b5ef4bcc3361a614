namespace Zentoria.Interface.Tutorials;

/// <summary>Somebody who explains in tutorials.</summary>
public abstract class TutorialCharacter : DataAsset;

public sealed class SpriteBasedTutorialCharacter : TutorialCharacter
{
    [Authored] Sprite? _image = null;

    public Sprite? Image => _image;
}
