namespace Zentoria.Interface.Screens;

/// <summary>Screens of one layer cover each other; those of different layers are seen together.</summary>
public sealed class UIScreenLayer : DataAsset;
