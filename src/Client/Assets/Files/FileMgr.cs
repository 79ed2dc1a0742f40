using GameUtils;

namespace Vantor.FileHelper;

/// <summary>Reads and writes small files of the player in the background, about once a second. All reads come first, then all writes.</summary>
public sealed class FileMgr : Singleton<FileMgr>
{
    private const int _pauseMilliseconds = 1000;

    /// <summary>The latest worker thread, which can still belong to the previous player. A new worker starts after it has ended.</summary>
    private static Thread? _thread;

    private readonly Queue<Action> _writeThreadQueue = [];
    private readonly Queue<Action> _readThreadQueue = [];
    private readonly object _lock = new();

    /// <summary>Whether the worker thread continues after its present work. False before the start and after <see cref="StopThread"/>.</summary>
    private bool _threadStart;

    private FileMgr()
    {
    }

    /// <summary>The folder of the player who was logged in when this instance was created.</summary>
    public string rootPath { get; } = Path.Combine(Folders.Data, PlayerSys.OwnId.ToString());

    /// <summary>Waits until all files are written. Called after the last instance was disposed.</summary>
    public static void Finish() => _thread?.Join();

    public void AddReadAction(Action action) => Add(_readThreadQueue, action);

    public void AddWriteAction(Action action) => Add(_writeThreadQueue, action);

    public void StartThread()
    {
        lock (_lock)
        {
            if (_threadStart)
            {
                return;
            }
            _threadStart = true;
            var previous = _thread;
            _thread = new Thread(() =>
            {
                previous?.Join();
                ThreadAsync();
            })
            { IsBackground = true, Name = "files" };
            _thread.Start();
        }
    }

    /// <summary>Lets the worker thread end after it has done all remaining work.</summary>
    public void StopThread()
    {
        lock (_lock)
        {
            _threadStart = false;
            Monitor.Pulse(_lock);
        }
    }

    /// <summary>Ends this instance. The next use creates a new one, for the player who is logged in at that time.</summary>
    public override void Dispose()
    {
        base.Dispose();
        StopThread();
    }

    private void Add(Queue<Action> queue, Action action)
    {
        StartThread();
        lock (_lock)
        {
            queue.Enqueue(action);
        }
    }

    /// <summary>Runs on the worker thread, until it is stopped and all work is done.</summary>
    private void ThreadAsync()
    {
        bool isRunning;
        do
        {
            lock (_lock)
            {
                isRunning = _threadStart;
            }
            RunActions(_readThreadQueue);
            RunActions(_writeThreadQueue);
            lock (_lock)
            {
                if (_threadStart)
                {
                    Monitor.Wait(_lock, _pauseMilliseconds);
                }
            }
        }
        while (isRunning);
    }

    private void RunActions(Queue<Action> queue)
    {
        while (Next(queue) is { } action)
        {
            try
            {
                action();
            }
            catch (Exception error)
            {
                Log.Error(error, "a file of the player");
            }
        }
    }

    private Action? Next(Queue<Action> queue)
    {
        lock (_lock)
        {
            return queue.TryDequeue(out var action) ? action : null;
        }
    }
}
