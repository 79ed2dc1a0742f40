using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Vantor.SDK;

/// <summary>
/// Keeps the secrets of a session, enciphered, in one of five files; the others are decoys. If any of them is missing, nothing is read.
/// That is scrambling: what protects them is that the folder is the player's own.
/// </summary>
internal sealed class SensitiveInformationObfuscator(string suffix)
{
    private const int _slots = 5;
    private const string _alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

    /// <summary>The disk has its time: changes are written one after the other, and read after them.</summary>
    private Task _writing = Task.CompletedTask;

    private static string Key => SecretKeyHelper.Mix(VantorConfigurationManager.Configuration.StoreKey);

    /// <param name="account">Says which file is the real one.</param>
    public void Write(string account, SensitiveInformation secrets)
    {
        if (account == "")
        {
            return;
        }
        var (folder, text) = (Folders.Data, AESHelper.AESEncrypt(JsonSerializer.Serialize(secrets), Key));
        _writing = _writing.ContinueWith(_ => WriteFiles(folder, SlotOf(account), text), TaskScheduler.Default);
    }

    /// <summary>Null if nothing is there that can be read.</summary>
    public async Task<SensitiveInformation?> Read(string account)
    {
        var (folder, key) = (Folders.Data, Key);
        await _writing;
        return account == "" ? null : await Background.Run(() => ReadFiles(folder, SlotOf(account), key));
    }

    /// <summary>Waits until all is written.</summary>
    public void Flush() => _writing.Wait();

    /// <summary>The same for an account in every release.</summary>
    private static int SlotOf(string account)
    {
        const int prime = 16777619;
        var hash = account.Aggregate(unchecked((int)2166136261), static (hash, letter) => unchecked((hash ^ letter) * prime));
        var digit = (int)(Math.Abs((long)hash) % (_slots * 2));
        return digit < _slots ? digit : (_slots * 2) - 1 - digit;
    }

    private string PathOf(string folder, int slot) => Path.Combine(folder, $"VITAL{slot}{suffix}");

    /// <summary>The real one first: a crash among the decoys must not cost the player his account.</summary>
    private void WriteFiles(string folder, int real, string text)
    {
        PatientFile.Write(PathOf(folder, real), Encoding.ASCII.GetBytes(text));
        foreach (var slot in Enumerable.Range(0, _slots).Where(slot => slot != real))
        {
            PatientFile.Write(PathOf(folder, slot), Encoding.ASCII.GetBytes(RandomNumberGenerator.GetString(_alphabet, text.Length)));
        }
    }

    private SensitiveInformation? ReadFiles(string folder, int real, string key)
    {
        try
        {
            byte[][] files = [.. Enumerable.Range(0, _slots).Select(slot => PatientFile.Read(PathOf(folder, slot)))]; // none may be missing
            return JsonSerializer.Deserialize<SensitiveInformation>(AESHelper.AESDecrypt(Encoding.ASCII.GetString(files[real]), key));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or FormatException or CryptographicException or JsonException)
        {
            UniformLogger.Warn(error is JsonException ? nameof(SensitiveInformation) : nameof(SensitiveInformationObfuscator), $"the session can't be read: {error.GetType().Name}");
            return null;
        }
    }
}
