/*
 * Holds a character skin as a variable at run time.
 */
namespace Zentoria.World.Skins;

public sealed class CharacterSkinRuntimeDataHolder : RuntimeVariable<CharacterSkin>;
