using Zentoria.Engine.Audio;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Typewriter;
using Zentoria.World.Skins;

namespace Zentoria.World.Characters;

/// <summary>Lets the text murmur with the voice of whoever speaks.</summary>
[Requires(typeof(AudioSource))]
[Requires(typeof(FakeVoiceHandler))]
public sealed class NPCAudioPitchSetter : Component
{
    protected override void OnStart() => GetInParents<NPCReactiveDataContainer>()!.Property.Subscribe(npc =>
    {
        Get<AudioSource>()!.Pitch = npc?.Pitch ?? 1;
        Get<FakeVoiceHandler>()!.SpeakersSound = npc?.Murmur?.Sound;
    }).AddTo(this);
}

public sealed class NPCNameTextView : BasicText
{
    protected override void OnCreated()
    {
        base.OnCreated();
        GetInParents<NPCReactiveDataContainer>()!.Property.Subscribe(npc => RefreshView(GetNameDisplay(npc))).AddTo(this);
    }

    public void RefreshView(string npcName) => SetText(npcName);

    public static string GetNameDisplay(NPCData? npc) => npc?.DisplayName.ToString() ?? "";
}

/// <summary>Its object is there while somebody is shown, or only while nobody is.</summary>
public sealed class ObjectEnablerAccordingToNPCData : Component
{
    [Authored] bool _activeWhenNull = false;

    protected override void OnStart() =>
        GetInParents<NPCReactiveDataContainer>()!.Property.Subscribe(npc => Object.Active = npc is null == _activeWhenNull).AddTo(this);
}

[Requires(typeof(CharacterSkinDataContainer))]
public sealed class NPCSkinDataSetter : Component
{
    [Authored] NPCData _npcData = null!;

    protected override void OnCreated() => Get<CharacterSkinDataContainer>()!.SetValue(_npcData.GetSkin());
}

/// <summary>Dresses the person whose data it stands beside.</summary>
[Requires(typeof(NPCDataContainer))]
public sealed class NPCSpriteAnimationsInitializer : Component
{
    protected override void OnCreated() => GetInChildren<CharacterSkinDataContainer>()!.SetValue(Get<NPCDataContainer>()!.GetData()!.GetSkin());
}
