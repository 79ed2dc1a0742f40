using System.Collections;
using System.Text;
using Vantor.Controller.Sound;

namespace Vantor.ABManager;

/// <summary>Downloads newer sound banks. The banks are stored in their own folder, in which sounds are searched first.</summary>
public sealed class WwiseHotUpdater
{
    private const string _pack = "Audio_HotUpdate.pak";

    /// <summary>Suffix of the folder into which a package is being unpacked.</summary>
    private const string _unfinishedSuffix = ".part";

    /// <summary>Suffix of the folder with unpacked banks that aren't in use yet.</summary>
    private const string _waitingSuffix = ".waiting";

    private static string Folder => SoundController.singleton.GetHotUpdaterPath();

    /// <summary>Downloads and unpacks the package. Its banks aren't used before <see cref="UseDownLoaded"/> is called.</summary>
    public IEnumerator DownLoadPackFile(ServerSignature signature)
    {
        using var request = new WebRequest($"{AssetBundlePath.GetInstance().WebServerPathUrl}/{_pack}") { IsLarge = true }.Send();
        yield return request;
        try
        {
            Delete(Folder + _waitingSuffix);
            Directory.CreateDirectory(Folder + _waitingSuffix); // stays empty if the download fails, so that UseDownLoaded removes the earlier banks
            if (!request.IsSuccess)
            {
                AssetBundleInfoCacheCreater.LogFailure(request);
            }
            else if (signature.Accepts(_pack, request.Bytes))
            {
                UnpackFile(request.Bytes);
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Warning($"The new sounds can't be used: {error.Message}");
            Delete(Folder + _unfinishedSuffix);
        }
    }

    /// <summary>
    /// Replaces the current banks with those of the last download. If the download failed, the program's own banks are used from now on, because the
    /// current ones don't fit the new assets.
    /// </summary>
    public void UseDownLoaded()
    {
        if (Directory.Exists(Folder + _waitingSuffix))
        {
            Delete(Folder);
            Directory.Move(Folder + _waitingSuffix, Folder);
        }
    }

    /// <summary>Deletes all downloaded banks, so that the program's own are used.</summary>
    public void ClearHotUpdateFiles()
    {
        Delete(Folder + _waitingSuffix);
        Delete(Folder);
    }

    /// <summary>Unpacks the sound banks.</summary>
    private static void UnpackFile(byte[] pack)
    {
        Delete(Folder + _unfinishedSuffix);
        Directory.CreateDirectory(Folder + _unfinishedSuffix);
        var position = 0;
        while (TakeBytes(1)[0] is var length && length != 0)
        {
            var name = Encoding.UTF8.GetString(TakeBytes(length));
            var bank = TakeBytes(BitConverter.ToInt32(TakeBytes(4)));
            if (name is not ("." or "..") && name.IndexOfAny(['/', '\\', ':', '\0']) < 0)
            {
                File.WriteAllBytes(Path.Combine(Folder + _unfinishedSuffix, name), bank);
            }
        }
        Delete(Folder + _waitingSuffix);
        Directory.Move(Folder + _unfinishedSuffix, Folder + _waitingSuffix);

        ReadOnlySpan<byte> TakeBytes(int count)
        {
            if (count < 0 || count > pack.Length - position)
            {
                throw new InvalidDataException("Audio_HotUpdate.pak ends too early");
            }
            position += count;
            return pack.AsSpan(position - count, count);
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
