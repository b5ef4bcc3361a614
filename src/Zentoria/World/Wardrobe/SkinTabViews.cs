using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Badges;
using Zentoria.Interface.Colours;
using Zentoria.Interface.Navigation;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Widgets;
using Zentoria.World.Skins;

namespace Zentoria.World.Wardrobe;

/// <summary>Shows the colour of its tab's layer.</summary>
public sealed class SkinElementColorImageView : BasicImage
{
    protected override void OnStart()
    {
        SetColor(ColorUtils.Invisible);
        GetInParents<SkinSelectionElementDataContainer>()!.WornColor.Subscribe(color => SetColor((SkiaSharp.SKColor)color)).AddTo(this);
    }
}

/// <summary>Where nothing is worn there is nothing to colour, only something to put on.</summary>
public sealed class WornElementDisplayer : Component
{
    [Authored] SceneObject _colour = null!;
    [Authored] SceneObject _nothing = null!;

    protected override void OnStart() => GetInParents<SkinSelectionElementDataContainer>()!.WornElement.Subscribe(worn =>
    {
        _colour.Active = worn is not null && !worn.IsEmpty();
        _nothing.Active = !_colour.Active;
    }).AddTo(this);
}

/// <summary>Shows what the layer of its tab wears.</summary>
[Requires(typeof(SkinElementPicture))]
public sealed class SkinSelectionPreviewImage : Component
{
    protected override void OnStart()
    {
        var tab = GetInParents<SkinSelectionElementDataContainer>()!;
        tab.WornElement.CombineLatest(tab.WornColor, static (element, color) => (element, color))
            .Subscribe(x => Get<SkinElementPicture>()!.Show(x.element, x.color)).AddTo(this);
    }
}

public sealed class SkinSelectionTextView : BasicText
{
    protected override void OnEnabled() => SetText(GetInParents<SkinSelectionElementDataContainer>()!.CategoryName);
}

/// <summary>The name of the tab that is being changed.</summary>
public sealed class SkinSelectionCurrentBodyPartTextView : BasicText
{
    protected override void OnEnabled() =>
        GetInParents<SkinSelectionDataContainer>()!.CurrentElement.Subscribe(tab => SetText(tab?.CategoryName.ToString())).AddToEnabled(this);
}

/// <summary>Where there is one thing only, there is nothing to choose.</summary>
[Requires(typeof(Button)), Requires(typeof(Image))]
public sealed class SkinSelectionChoicesRelatedButtonEnabler : Component
{
    protected override void OnEnabled() =>
        Get<Button>()!.Interactable = Get<Image>()!.Enabled = GetInParents<SkinSelectionElementDataContainer>()!.NChoices > 1;
}

public sealed class SkinCategoryBadgeView : WidgetWithContent
{
    [Authored] BadgeData _skinBadge = null!;
    [Authored] SkinBadgesSavedDataHolder _badgesSaveData = null!;
    [Authored] AvailableSkinsRuntimeData _availableSkinData = null!;

    protected override void OnStart()
    {
        var category = GetInParents<SkinSelectionElementDataContainer>()!.Category;
        _skinBadge.Visibility.CombineLatest(_skinBadge.Property, static (isVisible, _) => isVisible)
            .Subscribe(isVisible => Show(isVisible && _availableSkinData.GetAllSkins(category).Exists(_badgesSaveData.HasBadge))).AddTo(this);
    }
}

/// <summary>The tabs are there while neither clothes nor colours are.</summary>
public sealed class SkinPickerDisplayer : WidgetWithContent
{
    [Authored] UIScreen _skinSelectionPanel = null!;
    [Authored] UIScreen _colorSelectionPanel = null!;

    protected override void OnStart() => _skinSelectionPanel.IsVisible
        .CombineLatest(_colorSelectionPanel.IsVisible, static (skins, colors) => !skins && !colors).Subscribe(Show).AddTo(this);

    /// <summary>Gamepad and keyboard go on at the tab they came from.</summary>
    protected override void OnShow()
    {
        if (GetInParents<SkinSelectionDataContainer>()!.CurrentElement.Value is { } tab)
            UINavigator.Instance?.Select(tab.GetInChildren<IUINavigationTarget>(), fromNavigation: false, force: true);
    }
}
