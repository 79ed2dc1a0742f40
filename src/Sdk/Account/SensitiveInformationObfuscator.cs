using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Vantor.SDK;

/// <summary>
/// Stores the encrypted secrets of a session in one of five files. The others are decoys. If one is missing, the secrets can't be read. This is
/// only obfuscation: what protects the secrets is that other users can't open the folder.
/// </summary>
/// <param name="suffix">End of the file names. It keeps the files of two sessions apart.</param>
internal sealed class SensitiveInformationObfuscator(string suffix)
{
    private const int _slots = 5; // the number of files
    private const string _alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

    /// <summary>The last write operation. Writes run one after another in the background, and reads wait for them.</summary>
    private Task _writing = Task.CompletedTask;

    private static string Key => SecretKeyHelper.Mix(VantorConfigurationManager.Configuration.StoreKey);

    /// <param name="account">Id of the account, which determines the real file.</param>
    public void Write(string account, SensitiveInformation secrets)
    {
        if (account == "")
        {
            return;
        }
        var (folder, text) = (Folders.Data, AESHelper.AESEncrypt(JsonSerializer.Serialize(secrets), Key));
        _writing = _writing.ContinueWith(_ => WriteFiles(folder, SlotOf(account), text), TaskScheduler.Default);
    }

    /// <summary>Returns the stored secrets; null if there are none, or if they can't be read.</summary>
    public async Task<SensitiveInformation?> Read(string account)
    {
        var (folder, key) = (Folders.Data, Key);
        await _writing;
        return account == "" ? null : await Background.Run(() => ReadFiles(folder, SlotOf(account), key));
    }

    /// <summary>Waits until all secrets are written.</summary>
    public void Flush() => _writing.Wait();

    /// <summary>Returns the number of the real file for an account. This number must stay the same in every version.</summary>
    private static int SlotOf(string account)
    {
        const int prime = 16777619;
        var hash = account.Aggregate(unchecked((int)2166136261), static (hash, letter) => unchecked((hash ^ letter) * prime));
        var digit = (int)(Math.Abs((long)hash) % (_slots * 2));
        return digit < _slots ? digit : (_slots * 2) - 1 - digit;
    }

    private string PathOf(string folder, int slot) => Path.Combine(folder, $"VITAL{slot}{suffix}");

    /// <summary>
    /// Writes the real file before the decoys. After a crash in between, the secrets can still be read if there are decoys from an earlier write.
    /// </summary>
    private void WriteFiles(string folder, int realSlot, string text)
    {
        RetryingFile.Write(PathOf(folder, realSlot), Encoding.ASCII.GetBytes(text));
        foreach (var slot in Enumerable.Range(0, _slots).Where(slot => slot != realSlot))
        {
            RetryingFile.Write(PathOf(folder, slot), Encoding.ASCII.GetBytes(RandomNumberGenerator.GetString(_alphabet, text.Length)));
        }
    }

    private SensitiveInformation? ReadFiles(string folder, int realSlot, string key)
    {
        try
        {
            byte[][] files = [.. Enumerable.Range(0, _slots).Select(slot => RetryingFile.Read(PathOf(folder, slot)))]; // throws if a file is missing
            return JsonSerializer.Deserialize<SensitiveInformation>(AESHelper.AESDecrypt(Encoding.ASCII.GetString(files[realSlot]), key));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or FormatException or CryptographicException or JsonException)
        {
            UniformLogger.Warn(error is JsonException ? nameof(SensitiveInformation) : nameof(SensitiveInformationObfuscator), $"the session can't be read: {error.GetType().Name}");
            return null;
        }
    }
}
