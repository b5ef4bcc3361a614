using System.Security.Cryptography;
using System.Text;

namespace Zentoria.Online.Accounts;

/// <summary>AES in CBC mode on texts. Key and vector come as Base64 from the settings of an installation, never from an asset.</summary>
public static class EncryptionUtility
{
    public static string Encrypt(string plainText, string keyBase64, string ivBase64)
    {
        using var aes = Create(keyBase64);
        return Convert.ToBase64String(aes.EncryptCbc(Encoding.UTF8.GetBytes(plainText), Convert.FromBase64String(ivBase64)));
    }

    public static string Decrypt(string encryptedText, string keyBase64, string ivBase64)
    {
        using var aes = Create(keyBase64);
        return Encoding.UTF8.GetString(aes.DecryptCbc(Convert.FromBase64String(encryptedText), Convert.FromBase64String(ivBase64)));
    }

    static Aes Create(string keyBase64)
    {
        var aes = Aes.Create();
        aes.Key = Convert.FromBase64String(keyBase64);
        return aes;
    }
}
