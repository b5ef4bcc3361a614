using SkiaSharp;
using Zentoria.Interface.Features;
using Zentoria.Interface.Toasts;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.World.Skins;

/// <summary>Says that there is something new to wear, once there is a wardrobe to look for it in. What comes together is told together.</summary>
public sealed class SkinUnlockedFeedbackView : Component
{
    [Authored] MicroMessageBlueprint _microMessage = null!;
    [Authored] GameText _unlockText = new();
    /// <summary>For several things, with their number.</summary>
    [Authored] GameText _severalText = new();
    [Authored] SkinsUnlockedSavedDataHolder _skinUnlockedSaveData = null!;
    [Authored] FeaturesSavedDataHolder _features = null!;
    [Authored] FeatureData _wardrobe = null!;
    [Authored] GameSound? _featureUnlockedSound = null;
    [Authored] SKColor _color = SKColors.Black;
    /// <summary>The things themselves are drawn to be worn, too small for a slip of paper.</summary>
    [Authored] Sprite? _image = null;

    protected override void OnCreated() => _skinUnlockedSaveData.OnSkinElementUnlocked
        .Where(_ => _features.IsFeatureUnlocked(_wardrobe)).BatchPerFrame().Subscribe(Announce).AddTo(this);

    void Announce(SkinElementData[] elements) => MicroMessageManager.Instance!.Create(_microMessage)
        .SetText(elements is [var only]
            ? _unlockText.Replace("#VALUE", only.DisplayName.ToString())
            : _severalText.Replace("#VALUE", elements.Length.ToCultureString()))
        .SetTextColor(_color).SetImage(_image).SetSound(_featureUnlockedSound).Show();
}
