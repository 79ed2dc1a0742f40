using System.Security.Cryptography;
using System.Text;

namespace Vantor.SDK;

/// <summary>Keeps events in a file until they are sent to their stream. The disk never holds up a frame.</summary>
/// <param name="folder">For this stream alone.</param>
internal sealed class EventRecorder(string folder)
{
    private readonly string _waiting = Path.Combine(folder, "waiting");
    private readonly string _leaving = Path.Combine(folder, "leaving");
    private Task _last = Task.CompletedTask;
    private StreamConfig? _wanted;
    private bool _isFlushing;

    /// <summary>Bytes that wait to be sent.</summary>
    public long Size { get; private set; } = new DirectoryInfo(folder) is { Exists: true } known ? known.GetFiles().Sum(static file => file.Length) : 0;

    public void Write(string record)
    {
        const int most = 16 << 20;
        if (Size > most)
        {
            return; // nobody has fetched them for long
        }
        Size += record.Length;
        InTurn(() =>
        {
            Directory.CreateDirectory(folder);
            File.AppendAllText(_waiting, record + "\n");
            return true;
        }).Forget();
    }

    /// <summary>Sends all that waits. What doesn't arrive goes with the next flush.</summary>
    public async Task Flush(StreamConfig stream)
    {
        _wanted = stream;
        if (_isFlushing)
        {
            return;
        }
        _isFlushing = true;
        while (_wanted is { } wanted)
        {
            _wanted = null;
            while (await InTurn(Take) is { Length: > 0 } records && await Send(records, wanted))
            {
                await InTurn(() => Delete(_leaving));
                Size = Math.Max(Size - records.Length, 0);
            }
        }
        _isFlushing = false;
    }

    /// <summary>The player doesn't want it to be sent any more.</summary>
    public void Clear()
    {
        Size = 0;
        InTurn(() => Delete(_waiting) && Delete(_leaving)).Forget();
    }

    /// <summary>The program ends: what was told last is still written.</summary>
    public void Finish()
    {
        const int mostMilliseconds = 1000;
        _last.Wait(mostMilliseconds);
    }

    private static bool Delete(string file)
    {
        if (File.Exists(file))
        {
            File.Delete(file);
        }
        return true;
    }

    private byte[] Take()
    {
        if (!File.Exists(_leaving) && File.Exists(_waiting))
        {
            File.Move(_waiting, _leaving);
        }
        return File.Exists(_leaving) ? File.ReadAllBytes(_leaving) : [];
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
    private Task<T?> InTurn<T>(Func<T> deed)
    {
        var next = _last.ContinueWith(_ => Try(deed), TaskScheduler.Default);
        _last = next;
        return next;
    }

    private static T? Try<T>(Func<T> deed)
    {
        try
        {
            return deed();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            UniformLogger.Warn(nameof(EventRecorder), error.GetType().Name);
            return default;
        }
    }
}
