namespace Zentoria.Interface.Keyboards;

/// <summary>Stands for one layout of a keyboard: letters, digits, kana.</summary>
public sealed class KeyboardMode : DataAsset;
