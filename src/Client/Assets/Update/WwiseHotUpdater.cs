using System.Collections;
using System.Text;
using Vantor.Controller.Sound;

namespace Vantor.ABManager;

/// <summary>
/// Newer sound banks, which are no bundles: they come in one pack and lie in a folder of their own, where the sounds are
/// looked for first.
/// </summary>
public sealed class WwiseHotUpdater
{
    private const string _pack = "/Audio_HotUpdate.pak";
    private const string _unfinished = ".part";
    private const string _waiting = ".waiting";

    private static string Folder => SoundController.singleton.GetHotUpdaterPath();

    /// <summary>
    /// Fetches the pack. It waits beside the banks in use until <see cref="UseDownLoaded"/>. Without a good one, the program's own banks
    /// are used from then on: those of an earlier update belong to its bundles.
    /// </summary>
    public IEnumerator DownLoadPackFile()
    {
        using var request = new WebRequest(AssetBundlePath.GetInstance().WebServerPathUrl + _pack) { IsLarge = true }.Send();
        yield return request;
        try
        {
            Delete(Folder + _waiting);
            Directory.CreateDirectory(Folder + _waiting);
            if (request.IsSuccess)
            {
                UnpackFile(request.Bytes);
            }
            else
            {
                AssetBundleInfoCacheCreater.LogFailure(request);
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Warning($"The new sounds can't be used: {error.Message}");
            Delete(Folder + _unfinished);
        }
    }

    /// <summary>Puts the last pack in place of the banks in use, if there is one.</summary>
    public void UseDownLoaded()
    {
        if (Directory.Exists(Folder + _waiting))
        {
            Delete(Folder);
            Directory.Move(Folder + _waiting, Folder);
        }
    }

    /// <summary>Back to the program's own banks.</summary>
    public void ClearHotUpdateFiles()
    {
        Delete(Folder + _waiting);
        Delete(Folder);
    }

    private static void UnpackFile(byte[] pack)
    {
        Delete(Folder + _unfinished);
        Directory.CreateDirectory(Folder + _unfinished);
        var at = 0;
        while (Take(1)[0] is var length && length != 0)
        {
            var name = Encoding.UTF8.GetString(Take(length));
            var bank = Take(BitConverter.ToInt32(Take(4)));
            if (name is not ("." or "..") && name.IndexOfAny(['/', '\\', ':', '\0']) < 0)
            {
                File.WriteAllBytes(Path.Combine(Folder + _unfinished, name), bank);
            }
        }
        Delete(Folder + _waiting);
        Directory.Move(Folder + _unfinished, Folder + _waiting);

        ReadOnlySpan<byte> Take(int count)
        {
            if (count < 0 || count > pack.Length - at)
            {
                throw new InvalidDataException("the pack ends too early");
            }
            at += count;
            return pack.AsSpan(at - count, count);
        }
    }

    private static void Delete(string folder)
    {
        if (Directory.Exists(folder))
        {
            Directory.Delete(folder, recursive: true);
        }
    }
}
