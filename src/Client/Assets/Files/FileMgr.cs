using GameUtils;

namespace Vantor.FileHelper;

/// <summary>
/// Reads and writes small files of the player in the background, about once a second: first all reads, then all writes, each
/// in its order. What fails is logged and keeps nothing else from being done.
/// </summary>
public sealed class FileMgr : Singleton<FileMgr>
{
    private const int _pause = 1000;

    /// <summary>The latest worker, also of the player before: the next one waits for it.</summary>
    private static Thread? _thread;

    private readonly Queue<Action> _writeThreadQueue = [];
    private readonly Queue<Action> _readThreadQueue = [];
    private readonly object _lock = new();
    private bool _threadStart;

    private FileMgr()
    {
    }

    /// <summary>The folder of the player who was logged in when this object was made.</summary>
    public string rootPath { get; } = Path.Combine(Folders.Data, PlayerSys.OwnId.ToString());

    /// <summary>At the end of the program, after the last object was disposed: waits until all is written.</summary>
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
            var earlier = _thread;
            _thread = new Thread(() =>
            {
                earlier?.Join();
                ThreadAsync();
            })
            { IsBackground = true, Name = "files" };
            _thread.Start();
        }
    }

    /// <summary>The worker ends when all that waits is done.</summary>
    public void StopThread()
    {
        lock (_lock)
        {
            _threadStart = false;
            Monitor.Pulse(_lock);
        }
    }

    /// <summary>The next use begins anew, for the player who is then logged in.</summary>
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

    private void ThreadAsync()
    {
        bool goesOn;
        do
        {
            lock (_lock)
            {
                goesOn = _threadStart;
            }
            Run(_readThreadQueue);
            Run(_writeThreadQueue);
            lock (_lock)
            {
                if (_threadStart)
                {
                    Monitor.Wait(_lock, _pause);
                }
            }
        }
        while (goesOn);
    }

    private void Run(Queue<Action> queue)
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
