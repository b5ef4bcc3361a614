using Zentoria.Dictionary.Discoveries;
using Zentoria.Japanese.Model;
using Zentoria.Japanese.Tables;

namespace Zentoria.Minigames.Dartfold;

/// <summary>The kana that the running game draws from.</summary>
public sealed class DartfoldPool : DataAsset
{
    readonly ObservableValue<string[]> property = new([]);
    string[] basicKanaPool = [];
    string[] poolWithDakuten = [];

    public ReadOnlyValue<string[]> Property => property;
    public string[] Value => property.Value;
    public int Length => Value.Length;

    /// <summary>How many kana the pool could have at most.</summary>
    public int MaxKana { get; private set; }

    public void Set(string[] pool, int maximumCount)
    {
        poolWithDakuten = [.. pool.Where(static x => x.Length == 1)];
        basicKanaPool = [.. poolWithDakuten.Where(static x =>
            !JapaneseConstants.FirstDakutenDictionary.ContainsKey(x[0]) && !JapaneseConstants.SecondDakutenDictionary.ContainsKey(x[0]))];
        MaxKana = maximumCount;
        property.SetValue(pool);
    }

    /// <summary>What may come now: easy kana first, those of two characters last.</summary>
    public string[] GetPool(bool includeDakuten, bool includeTripleKana)
    {
        if (!includeDakuten && !includeTripleKana && basicKanaPool.Length > 0) return basicKanaPool;
        return includeTripleKana || !includeDakuten || poolWithDakuten.Length == 0 ? Value : poolWithDakuten;
    }
}

/// <summary>The kana that the player chose for their own mix.</summary>
public sealed class DartfoldCustomKanaPool : DataAsset
{
    readonly ObservableList<string> kana = new();

    public ObservableList<string> KanaCollection => kana;
    public int Count => kana.Count;

    static IEnumerable<string> Chart(bool isHiragana) => (isHiragana ? KanaChartConstants.HiraganaChart : KanaChartConstants.KataKanaChart).Cast<string>();

    public void Init(string[]? kana)
    {
        this.kana.Clear();
        this.kana.AddRange(kana ?? []);
    }

    public void Add(string? kana)
    {
        if (!string.IsNullOrEmpty(kana) && !this.kana.Contains(kana)) this.kana.Add(kana);
    }

    public void Remove(string kana) => this.kana.Remove(kana);

    public void Toggle(string kana)
    {
        if (this.kana.Contains(kana)) Remove(kana);
        else Add(kana);
    }

    public void AddAll(bool isHiragana)
    {
        foreach (var kana in Chart(isHiragana)) Add(kana);
    }

    public void Clear(bool isHiragana)
    {
        foreach (var kana in Chart(isHiragana)) Remove(kana);
    }
}

/// <summary>Takes up the player's own mix as they left it.</summary>
public sealed class DartfoldCustomKanaPoolLoader : Component
{
    [Authored] DartfoldCustomKanaPool _kanaPool = null!;
    [Authored] StringArrayReactiveVariable _kanaPoolArray = null!;

    protected override void OnCreated()
    {
        var kana = DartfoldOptions.Instance.GetCustomKana().Where(static x => x != "").ToArray();
        _kanaPool.Init(kana);
        _kanaPoolArray.SetValue(kana);
    }
}

/// <summary>Keeps the player's own mix once its charts are closed.</summary>
public sealed class DartfoldCustomKanaPoolSaver : Component
{
    [Authored] DartfoldCustomKanaPool _kanaPool = null!;
    [Authored] StringArrayReactiveVariable _kanaPoolArray = null!;

    protected override void OnDisabled()
    {
        string[] kana = [.. _kanaPool.KanaCollection];
        _kanaPoolArray.SetValue(kana);
        DartfoldOptions.Instance.SetCustomKana(kana);
    }
}

/// <summary>Gathers the kana anew whenever an option or the player's own mix changes.</summary>
public sealed class KanaPoolGenerator : Component
{
    static readonly string[] hiraganaToBeginWith = ["な", "る", "と", "く", "ん"];
    static readonly string[] katakanaToBeginWith = ["ナ", "ル", "ト", "ク", "ン"];

    [Authored] WordsSavedDataHolder _wordSavedData = null!;
    [Authored] DartfoldPool _possibleKana = null!;
    [Authored] StringArrayReactiveVariable _customKanaPool = null!;

    protected override void OnCreated()
    {
        var options = DartfoldOptions.Instance;
        options.KanaSelectionOption.Property.CombineLatest(options.KanaTypeOption.Property, options.IncludeDigramsOption.Property, _customKanaPool.Property,
                static (selection, type, composed, custom) => (selection, type, composed, custom))
            .EndOfFrame().Subscribe(x => SelectPossibleKana(x.selection, x.type, x.composed, x.custom)).AddTo(this);
    }

    public void SelectPossibleKana(string selection, string kanaType, bool includeComposed, string[]? custom) =>
        _possibleKana.Set(selection == DartfoldOptions.Custom ? custom ?? [] : Filter(Candidates(selection), kanaType, includeComposed),
            GetMaxPossibleKana(selection));

    static int GetMaxPossibleKana(string selection) => JapaneseConstants.HiraganaRomanjiDict.Count + JapaneseConstants.KataKanaRomanjiDict.Count
        - JapaneseConstants.SmallHiraganaList.Count - JapaneseConstants.SmallKatakanaList.Count
        - (selection == DartfoldOptions.Custom ? 0 : JapaneseConstants.VeryUnusualKanaList.Count);

    static string[] Filter(IEnumerable<string> kana, string kanaType, bool includeComposed)
    {
        string[] ofScript = [.. kanaType switch
        {
            DartfoldOptions.Hiragana => kana.Where(JapaneseConstants.HiraganaRomanjiDict.ContainsKey),
            DartfoldOptions.Katakana => kana.Where(JapaneseConstants.KataKanaRomanjiDict.ContainsKey),
            // Nobody could answer a ヴ.
            _ => kana.Where(JapaneseRelatedExtensions.IsKanaWithUniquePronunciation),
        }];
        if (ofScript.Length == 0) return kanaType == DartfoldOptions.Katakana ? katakanaToBeginWith : hiraganaToBeginWith;
        return [.. ofScript.Where(x => !JapaneseConstants.VeryUnusualKanaList.Contains(x) && (x.Length > 1 ? includeComposed : !IsSmall(x[0])))];
    }

    static bool IsSmall(char kana) => JapaneseConstants.SmallHiraganaList.Contains(kana) || JapaneseConstants.SmallKatakanaList.Contains(kana);

    IEnumerable<string> Candidates(string selection) => selection switch
    {
        DartfoldOptions.OnlyUnlocked => _wordSavedData.GetKanaUnlocked(),
        DartfoldOptions.All => JapaneseConstants.GetAllKana(),
        _ => [],
    };
}
