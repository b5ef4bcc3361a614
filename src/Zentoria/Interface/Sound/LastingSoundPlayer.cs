namespace Zentoria.Interface.Sound;

/// <summary>For jingles and other sounds that are heard to their end, whatever becomes of the message or page they came with.</summary>
public sealed class LastingSoundPlayer : InterfaceSoundPlayer<LastingSoundPlayer>
{
    protected override bool EndsTheOneBefore => false;
}
