/*
 * Holds an authored array of body elements as shared data.
 */
namespace Zentoria.World.Skins;

public sealed class BodyElementArrayDataHolder : StaticDataHolder<BodyElement[]>;
