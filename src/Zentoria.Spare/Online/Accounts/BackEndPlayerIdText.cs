using Zentoria.Interface.Texts;
using Zentoria.Online.BackEnd;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Online.Accounts;

/// <summary>By which support finds the player.</summary>
public sealed class BackEndPlayerIdText : BasicText
{
    [Authored] Optional<GameText> _textWithValue = default;
    [Authored] bool _dynamic = false;

    string? lastId;

    protected override void OnEnabled() => RefreshView(BackEndManager.Instance.PlayerId);

    protected override void OnFrame()
    {
        if (_dynamic && BackEndManager.Instance.PlayerId != lastId) RefreshView(BackEndManager.Instance.PlayerId);
    }

    public string GetText(string id) =>
        id != "" && _textWithValue.TryGet(out var text) ? text.ToString().Replace("#VALUE", id, StringComparison.Ordinal) : id;

    void RefreshView(string id)
    {
        lastId = id;
        SetText(GetText(id));
    }
}
