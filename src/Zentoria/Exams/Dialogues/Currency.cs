namespace Zentoria.Exams.Dialogues;

public sealed class Currency : DataAsset
{
    [Authored] string _symbol = "";

    public string Symbol => _symbol;
}
