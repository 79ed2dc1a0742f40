using System.Security.Cryptography;
using System.Text;

namespace Vantor.SDK;

/// <summary>
/// Stores statistics events in files until they are sent to the event server. Each player has separate files, which are only sent with that player's
/// consent. All file operations run in the background.
/// </summary>
/// <param name="name">Name of the folder for the files.</param>
internal sealed class EventRecorder(string name)
{
    private const string _waitingFile = "waiting";
    private const string _sendingFile = "leaving";

    // Keep the folder's name, because it can contain events from earlier versions of the game.
    private readonly string _folder = Path.Combine(CacheHelper.GetCacheDirAbsolutePath, "EventCollection", name, "KinesisRecorder");
    private Task _lastOperation = Task.CompletedTask;

    /// <summary>Where on the event server the next flush sends the events; null if no flush is requested.</summary>
    private StreamConfig? _requestedStream;
    private bool _isFlushing;

    /// <summary>Size of the stored events in bytes, without those that are still being written.</summary>
    public long Size { get; private set; }

    /// <summary>Folder for the current player's events, or for those from before the login.</summary>
    private string PlayerFolder => AccountDefaultCompactProxy.GetVantorId is { Length: > 0 } account ? Path.Combine(_folder, MD5Helper.GetMd5String(account)) : _folder;

    /// <summary>Stores an event. Drops it if the stored events already exceed 16 MB.</summary>
    public void Write(string text) => RunInOrder(PlayerFolder, folder =>
    {
        const int maxBytes = 16 << 20;
        if (FileHelper.GetFileSize(folder) <= maxBytes) // the limit is only reached if events can't be sent for a long time
        {
            SafeFile.Append(Path.Combine(folder, _waitingFile), Encoding.UTF8.GetBytes(text + "\n"));
        }
        return true; // RunInOrder needs a result
    }).Forget();

    /// <summary>Sends the current player's events if the player has consented. If that fails, the next call sends them again.</summary>
    public async Task Flush(StreamConfig stream)
    {
        UniformLogger.Info(nameof(EventRecorder), $"flush {_folder} to {stream}");
        _requestedStream = stream;
        if (_isFlushing)
        {
            return;
        }
        _isFlushing = true;
        try
        {
            while (_requestedStream is { } nextStream)
            {
                _requestedStream = null;
                while (PlayerFolder is var folder && await RunInOrder(folder, TakeEvents) is { Length: > 0 } events
                    && Consent.IsGiven && folder == PlayerFolder // otherwise the consent or the player has changed in the meantime
                    && await Send(events, nextStream))
                {
                    if (!await RunInOrder(folder, static folder => Delete(folder, _sendingFile)))
                    {
                        break; // the same events would be sent again and again
                    }
                }
            }
        }
        finally
        {
            _isFlushing = false;
        }
    }

    /// <summary>Deletes the player's events, because the consent was withdrawn.</summary>
    public void Clear() => RunInOrder(PlayerFolder, static folder => Delete(folder, _waitingFile) && Delete(folder, _sendingFile)).Forget();

    /// <summary>Waits up to a second until the last events are saved. Called when the program ends.</summary>
    public void Finish()
    {
        const int timeoutMilliseconds = 1000;
        _lastOperation.Wait(timeoutMilliseconds);
    }

    private static bool Delete(string folder, string file)
    {
        SafeFile.Delete(Path.Combine(folder, file));
        return true; // RunInOrder needs a result
    }

    /// <summary>Returns the events to send: those that couldn't be sent before, or else the waiting ones. Empty if there are none.</summary>
    private static byte[] TakeEvents(string folder)
    {
        var (waiting, sending) = (Path.Combine(folder, _waitingFile), Path.Combine(folder, _sendingFile));
        if (!File.Exists(sending) && File.Exists(waiting))
        {
            File.Move(waiting, sending);
        }
        return File.Exists(sending) ? SafeFile.Read(sending) : [];
    }

    private static async Task<bool> Send(byte[] events, StreamConfig stream)
    {
        var address = $"{VantorConfigurationManager.Configuration.Game.EventServer}/{stream.Region}/{stream.StreamName}";
        if (!ServiceAddress.IsSafe(address))
        {
            return false;
        }
        var signature = Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.ASCII.GetBytes(stream.SecretKey), events));
        using var request = new WebRequest(address, "POST") { FollowsRedirects = false, LargestAnswer = 1 << 10 }
            .SetBody(events)
            .SetHeader("Authorization", $"{stream.AccessKeyId} {signature}")
            .Send();
        await Tasks.Until(() => request.IsDone);
        return request.IsSuccess;
    }

    /// <summary>Runs file operations in the background, one after another. Errors are only logged.</summary>
    private Task<T?> RunInOrder<T>(string folder, Func<string, T> operation)
    {
        var next = _lastOperation.ContinueWith(_ => Try(folder, operation), TaskScheduler.Default);
        _lastOperation = next;
        return next;
    }

    private T? Try<T>(string folder, Func<string, T> operation)
    {
        try
        {
            Directory.CreateDirectory(folder);
            MoveEarlierEvents(folder);
            var result = operation(folder);
            Size = FileHelper.GetFileSize(folder);
            return result;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            UniformLogger.Warn(nameof(EventRecorder), error.GetType().Name);
            return default;
        }
    }

    /// <summary>Moves the events from before the login to the player who has signed in.</summary>
    private void MoveEarlierEvents(string folder)
    {
        foreach (var file in folder == _folder ? [] : Directory.GetFiles(_folder))
        {
            SafeFile.Append(Path.Combine(folder, _waitingFile), SafeFile.Read(file));
            SafeFile.Delete(file);
        }
    }
}
