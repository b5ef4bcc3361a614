using Zentoria.Japanese.Model;

namespace Zentoria.Japanese.Strokes;

/// <summary>Shows how the character of the container above is written; a composed kana takes two pictures.</summary>
public sealed class CharacterStrokeImageView : Component
{
    [Authored] SceneObject _firstCharacter = null!;
    [Authored] SceneObject _secondCharacter = null!;
    [Authored] bool _animateByDefault = true;

    protected override void OnStart() => GetInParents<JapaneseCharacterDataContainer>()!.Property.Subscribe(x =>
    {
        if (x is not null) Draw(x);
    }).AddTo(this);

    void Draw(JapaneseCharacter character)
    {
        if (JapaneseCharacterDrawer.Instance is not { } drawer) return;
        drawer.Reset();
        var isComposed = character is Kana { IsComposedKana: true };
        _secondCharacter.Active = isComposed;
        if (isComposed)
        {
            drawer.DrawKana(character.Value[..1], TextureOf(_firstCharacter), false);
            drawer.DrawKana(character.Value[1..], TextureOf(_secondCharacter), false);
        }
        else
        {
            drawer.DrawCharacter(character, TextureOf(_firstCharacter), false);
        }
        if (_animateByDefault) drawer.Animate(0, 1);
    }

    static CharacterTexture TextureOf(SceneObject picture) => picture.GetInChildren<CharacterTextureImage>(includeInactive: true)!.Texture;
}
