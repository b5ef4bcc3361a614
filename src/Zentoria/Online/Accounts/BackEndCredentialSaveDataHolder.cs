using System.Security.Cryptography;
using System.Text.Json;
using Zentoria.Online.BackEnd;
using Zentoria.Save.Holders;
using Zentoria.Toolkit.Platforms;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Online.Accounts;

public sealed class SerializableBackEndCredentialData
{
    /// <summary>Id of the journey's account.</summary>
    public string? C;
    /// <summary>E-mail address, enciphered.</summary>
    public string? E;
    /// <summary>Something while the account has an e-mail address and a password; never the password.</summary>
    public string? P;
}

/// <summary>
/// The account of a journey. Its e-mail address is written only where the installation has a key; without one it is asked of the
/// server again.
/// </summary>
public sealed class BackEndCredentialSaveDataHolder : JsonBasedSaveData<SerializableBackEndCredentialData>
{
    const string passwordMark = "set";

    readonly Subject<Unit> onEmailOrPasswordChanged = new();
    string? customId;
    string? password;

    public string? Email { get; set; }
    public Observable<Unit> OnEmailOrPasswordChanged => onEmailOrPasswordChanged;

    public bool IsEmailLinked() => IsLinked(Email, password);

    public void SetCustomId(string? customId)
    {
        this.customId = customId;
        BackEndManager.Instance.SetCustomId(customId);
    }

    public void SetEmail(string? email, bool save)
    {
        if (email == Email) return;
        Email = email;
        if (save) Save();
        onEmailOrPasswordChanged.OnNext(Unit.Default);
    }

    /// <summary>Keeps only whether there is a password, never the password itself.</summary>
    public void SetPassword(string? password, bool save)
    {
        this.password = string.IsNullOrEmpty(password) ? "" : passwordMark;
        if (save) Save();
        onEmailOrPasswordChanged.OnNext(Unit.Default);
    }

    public void SetEmailAndPassword(string email, string password)
    {
        SetEmail(email, save: false);
        SetPassword(password, save: true);
    }

    public void ResetEmailAndPassword() => SetEmailAndPassword("", "");

    public void DeleteEmail() => SetEmail("", save: true);

    /// <summary>Asks the server for the e-mail address, which may have been changed on another device.</summary>
    public void RefreshEmailFromCloudData() => BackEndManager.Instance.GetAccountInfo().Take(1).Subscribe(info =>
    {
        if (info is not null) SetEmail(info.Email, save: true);
    }, static _ => { });

    public bool ReadIsAccountLinked(string saveDirectory) => Read(saveDirectory) is { } record && IsLinked(record.E, record.P);

    /// <summary>The e-mail address of a slot, or nothing when it has none that can be read.</summary>
    public string? ReadEmail(string saveDirectory) => DecryptIfNeeded(Read(saveDirectory)?.E);

    public string? ReadCustomId(string saveDirectory) => Read(saveDirectory)?.C;

    /// <summary>Ties another slot to an account that exists already.</summary>
    public void WriteFromAccountInfo(string saveDirectory, AccountInfo accountInfo) =>
        WriteData(saveDirectory, new() { C = accountInfo.CustomId, E = EncryptIfNeeded(accountInfo.Email), P = passwordMark });

    protected override void ClearContent()
    {
        (Email, password) = (null, null);
        SetCustomId(null);
    }

    protected override void Load(SerializableBackEndCredentialData record)
    {
        SetCustomId(record.C);
        Email = DecryptIfNeeded(record.E);
        password = record.P;
    }

    protected override void LoadDefaultData()
    {
        SetCustomId(Utils.GenerateUniqueId(limitSize: false));
        Save();
    }

    protected override SerializableBackEndCredentialData ToSerializableData() => new() { C = customId, E = EncryptIfNeeded(Email), P = password };

    /// <summary>A damaged file of one journey must not stop the listing of all.</summary>
    SerializableBackEndCredentialData? Read(string saveDirectory)
    {
        try
        {
            return ReadData(saveDirectory);
        }
        catch (JsonException error)
        {
            Log.Warning(error.Message);
            return null;
        }
    }

    static bool IsLinked(string? email, string? password) => !string.IsNullOrEmpty(email) && !string.IsNullOrEmpty(password);

    static string EncryptIfNeeded(string? text) =>
        string.IsNullOrEmpty(text) || OnlineSettings.Current is not { Key: { } key, Vector: { } vector } ? "" : EncryptionUtility.Encrypt(text, key, vector);

    static string? DecryptIfNeeded(string? text)
    {
        if (string.IsNullOrEmpty(text) || OnlineSettings.Current is not { Key: { } key, Vector: { } vector }) return null;
        try
        {
            return EncryptionUtility.Decrypt(text, key, vector);
        }
        catch (Exception error) when (error is FormatException or CryptographicException)
        {
            Log.Warning("The e-mail address of a saved journey was enciphered with another key; it is left out.");
            return null;
        }
    }
}
