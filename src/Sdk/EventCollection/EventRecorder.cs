using System.Security.Cryptography;
using System.Text;

namespace Vantor.SDK;

/// <summary>
/// Keeps events in files until they are sent to their stream. Each player's lie by themselves: nothing of them leaves unless he has
/// agreed. The disk never holds up a frame.
/// </summary>
/// <param name="name">The stream's.</param>
internal sealed class EventRecorder(string name)
{
    private const string _waiting = "waiting";
    private const string _leaving = "leaving";

    private readonly string _folder = Path.Combine(CacheHelper.GetCacheDirAbsolutePath, "EventCollection", name, "KinesisRecorder");
    private Task _last = Task.CompletedTask;
    private StreamConfig? _wanted;
    private bool _isFlushing;

    /// <summary>Bytes that wait to be sent, as far as they are on the disk.</summary>
    public long Size { get; private set; }

    /// <summary>Where the events of who plays now are. Before anybody has signed in, that is the folder of all.</summary>
    private string Own => AccountDefaultCompactProxy.GetVantorId is { Length: > 0 } account ? Path.Combine(_folder, MD5Helper.GetMd5String(account)) : _folder;

    public void Write(string record) => InTurn(Own, own =>
    {
        const int most = 16 << 20;
        if (FileHelper.GetFileSize(own) <= most) // else nobody has fetched them for long
        {
            File.AppendAllText(Path.Combine(own, _waiting), record + "\n");
        }
        return true;
    }).Forget();

    /// <summary>Sends all that waits. What doesn't arrive goes with the next flush.</summary>
    public async Task Flush(StreamConfig stream)
    {
        UniformLogger.Info(nameof(EventRecorder), $"flush {_folder} to {stream}");
        _wanted = stream;
        if (_isFlushing)
        {
            return;
        }
        _isFlushing = true;
        while (_wanted is { } wanted)
        {
            _wanted = null;
            while (Own is var own && await InTurn(own, Take) is { Length: > 0 } records && Consent.IsGiven && own == Own && await Send(records, wanted))
            {
                await InTurn(own, static own => Delete(own, _leaving));
            }
        }
        _isFlushing = false;
    }

    /// <summary>The player doesn't want it to be sent any more.</summary>
    public void Clear() => InTurn(Own, static own => Delete(own, _waiting) && Delete(own, _leaving)).Forget();

    /// <summary>The program ends: what was told last is still written.</summary>
    public void Finish()
    {
        const int mostMilliseconds = 1000;
        _last.Wait(mostMilliseconds);
    }

    private static bool Delete(string own, string file)
    {
        File.Delete(Path.Combine(own, file));
        return true;
    }

    private static byte[] Take(string own)
    {
        var (waiting, leaving) = (Path.Combine(own, _waiting), Path.Combine(own, _leaving));
        if (!File.Exists(leaving) && File.Exists(waiting))
        {
            File.Move(waiting, leaving);
        }
        return File.Exists(leaving) ? File.ReadAllBytes(leaving) : [];
    }

    private static async Task<bool> Send(byte[] records, StreamConfig stream)
    {
        var address = $"{VantorConfigurationManager.Configuration.Game.EventServer}/{stream.Region}/{stream.StreamName}";
        if (!ServiceAddress.IsSafe(address))
        {
            return false;
        }
        var signature = Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.ASCII.GetBytes(stream.SecretKey), records));
        using var request = new WebRequest(address, "POST") { FollowsRedirects = false, LargestAnswer = 1 << 10 }
            .SetBody(records)
            .SetHeader("Authorization", $"{stream.AccessKeyId} {signature}")
            .Send();
        await Tasks.Until(() => request.IsDone);
        return request.IsSuccess;
    }

    /// <summary>Away from the game's thread, one after the other. A disk that fails loses events, and nothing else.</summary>
    private Task<T?> InTurn<T>(string own, Func<string, T> deed)
    {
        var next = _last.ContinueWith(_ => Try(own, deed), TaskScheduler.Default);
        _last = next;
        return next;
    }

    private T? Try<T>(string own, Func<string, T> deed)
    {
        try
        {
            Directory.CreateDirectory(own);
            Adopt(own);
            var result = deed(own);
            Size = FileHelper.GetFileSize(own);
            return result;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            UniformLogger.Warn(nameof(EventRecorder), error.GetType().Name);
            return default;
        }
    }

    /// <summary>Who signs in has started the game: what it told before is his.</summary>
    private void Adopt(string own)
    {
        foreach (var file in own == _folder ? [] : Directory.GetFiles(_folder))
        {
            File.AppendAllBytes(Path.Combine(own, _waiting), File.ReadAllBytes(file));
            File.Delete(file);
        }
    }
}
