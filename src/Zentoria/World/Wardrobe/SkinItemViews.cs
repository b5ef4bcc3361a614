using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Canvas.Looks;
using Zentoria.Interface.Badges;
using Zentoria.Interface.Navigation;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Widgets;
using Zentoria.Toolkit.Pools;
using Zentoria.World.Skins;

namespace Zentoria.World.Wardrobe;

/// <summary>Lays out everything there is for the tab that is being changed.</summary>
[Requires(typeof(TemplateBasedPoolHandler))]
public sealed class SkinElementItemsInstancier : Component
{
    [Authored] AvailableSkinsRuntimeData _availableSkins = null!;
    [Authored] SkinsUnlockedSavedDataHolder _skinUnlocked = null!;
    [Authored] SkinBadgesSavedDataHolder _badges = null!;
    /// <summary>Says what a lock means, where there is one.</summary>
    [Authored] SceneObject _legend = null!;

    /// <summary>Something may have been found since the list was last seen.</summary>
    protected override void OnEnabled() => GetInParents<SkinSelectionDataContainer>()!.CurrentElement.Subscribe(tab =>
    {
        if (tab is not null) Fill([.. _availableSkins.GetAllSkins(tab.Category).OrderBy(Rank)]);
    }).AddToEnabled(this);

    /// <summary>What is new comes first, what is locked last.</summary>
    int Rank(SkinElementData element) => _badges.HasBadge(element) ? 0 : IsLocked(element) ? 2 : 1;

    bool IsLocked(SkinElementData element) => !_skinUnlocked.IsUnlocked(element) && !_skinUnlocked.IsDefaultSkin(element);

    void Fill(List<SkinElementData> elements)
    {
        var pool = Get<TemplateBasedPoolHandler>()!;
        pool.ReleaseActiveElements();
        _legend.Active = elements.Exists(IsLocked);
        for (var i = elements.Count - 1; i >= 0; i--)
        {
            var item = pool.Get();
            item.SiblingIndex = 0;
            item.GetInChildren<SkinElementDataContainer>(includeInactive: true)!.SetValue(elements[i]);
        }
    }
}

/// <summary>The thing itself, in the colour in which it would be worn.</summary>
[Requires(typeof(SkinElementPicture))]
public sealed class SkinSelectionItemImageView : Component
{
    protected override void OnEnabled()
    {
        var wardrobe = GetInParents<SkinSelectionDataContainer>()!;
        GetInParents<SkinElementDataContainer>()!.Property.CombineLatest(wardrobe.CurrentColor, static (element, _) => element).Subscribe(element =>
        {
            if (element is not null) Get<SkinElementPicture>()!.Show(element, wardrobe.CurrentElement.Value!.ColorOf(element));
        }).AddToEnabled(this);
    }
}

/// <summary>Eyes have no names of their own.</summary>
public sealed class SkinElementNameTextView : BasicText
{
    protected override void OnEnabled() => GetInParents<SkinElementDataContainer>()!.Property.Subscribe(element => SetText(NameOf(element))).AddToEnabled(this);

    static string NameOf(SkinElementData? element) =>
        element is not null && element.DisplayName.ToString() is var name && name != element.BodyElement?.GetText() ? name : "";
}

/// <summary>Marks what is worn now.</summary>
public sealed class SkinSelectionElementSelectedView : BasicImage
{
    [Authored] Material _selectedMaterial = null!;

    Material? defaultMaterial;

    protected override void OnCreated() => defaultMaterial = GetMaterial();

    protected override void OnEnabled() => GetInParents<SkinSelectionDataContainer>()!.CurrentSkin
        .CombineLatest(GetInParents<SkinElementDataContainer>()!.Property, static (worn, own) => worn == own)
        .Subscribe(isWorn => SetMaterial(isWorn ? _selectedMaterial : defaultMaterial)).AddToEnabled(this);
}

/// <summary>Moves through the clothes begin at what is worn.</summary>
[Requires(typeof(IUINavigationTarget))]
public sealed class WornElementNavigationSelector : Component
{
    SkinElementData? worn;

    /// <summary>One frame later, because the list fills itself after it opened.</summary>
    protected override void OnEnabled()
    {
        GetInParents<SkinSelectionDataContainer>()!.CurrentSkin.Subscribe(x => worn = x).AddToEnabled(this);
        Later.Frames(1, Select).AddToEnabled(this);
    }

    void Select()
    {
        if (GetInParents<SkinElementDataContainer>()!.Property.Value == worn)
            UINavigator.Instance?.Select(Get<IUINavigationTarget>(), fromNavigation: true, force: true);
    }
}

/// <summary>What is still to be found is seen, but cannot be put on.</summary>
public sealed class SkinElementLockDisplayer : Component
{
    [Authored] SkinsUnlockedSavedDataHolder _skinUnlocked = null!;
    [Authored] SceneObject _lockContent = null!;
    [Authored] SceneObject _notLockedContent = null!;
    [Authored] Button _button = null!;

    protected override void OnEnabled() => GetInParents<SkinElementDataContainer>()!.Property.Subscribe(element =>
    {
        if (element is not null) Show(_skinUnlocked.IsUnlocked(element) || _skinUnlocked.IsDefaultSkin(element));
    }).AddToEnabled(this);

    void Show(bool isAvailable)
    {
        _button.Interactable = isAvailable;
        _notLockedContent.Active = isAvailable;
        _lockContent.Active = !isAvailable;
    }
}

public sealed class SkinElementBadgeView : WidgetWithContent
{
    [Authored] SkinBadgesSavedDataHolder _badgesSaveData = null!;
    [Authored] BadgeData _skinBadge = null!;

    protected override void OnStart() => GetInParents<SkinElementDataContainer>()!.Property
        .CombineLatest(_skinBadge.Property, _skinBadge.Visibility, static (element, _, isVisible) => isVisible ? element : null)
        .Subscribe(element => Show(_badgesSaveData.HasBadge(element))).AddTo(this);
}
