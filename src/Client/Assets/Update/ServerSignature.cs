using System.Collections;
using System.Security.Cryptography;
using System.Text;
using Vantor.Tools;

namespace Vantor.ABManager;

/// <summary>
/// Checks whether the bundle server's files were signed by the publisher. Without a public key in the setting BundleKey, all files
/// are accepted.
/// </summary>
public sealed class ServerSignature
{
    private BundleSignature? _signature;

    private static string Key => BuildSettings.Get("BundleKey");

    /// <summary>Downloads the signature, if it is needed and not there yet.</summary>
    public IEnumerator Load()
    {
        if (Key == "" || _signature != null)
        {
            yield break;
        }
        using var request = WebRequest.Get($"{AssetBundlePath.GetInstance().WebServerPathUrl}/{BundleSignature.FileName}");
        yield return request;
        if (!request.IsSuccess)
        {
            AssetBundleInfoCacheCreater.LogFailure(request);
            yield break;
        }
        try
        {
            _signature = BundleSignature.Read(Encoding.UTF8.GetString(request.Bytes), Key);
        }
        catch (Exception error) when (error is FormatException or CryptographicException)
        {
            Log.Warning($"The bundle server's signature can't be checked: {error.Message}");
        }
    }

    /// <summary>Whether a file of the server can be used. Call <see cref="Load"/> first.</summary>
    public bool Accepts(string name, byte[] content)
    {
        if (Key == "" || _signature?.Covers(name, content) == true)
        {
            return true;
        }
        Log.Warning($"The bundle server's file {name} isn't used, because the publisher hasn't signed it.");
        return false;
    }
}
