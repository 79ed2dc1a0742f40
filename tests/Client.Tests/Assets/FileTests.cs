using Vantor.FileHelper;
using Vantor.Tests.Core;

namespace Vantor.Tests.Assets;

/// <summary>Tests the queue that reads and writes files in the background.</summary>
public sealed class FileTests
{
    [Fact]
    public void Queued_reads_run_before_queued_writes_even_after_a_failure()
    {
        using var engine = new BareEngine();
        var done = new List<string>();
        using var isLastDone = new ManualResetEventSlim();
        var files = FileMgr.singleton;
        Assert.Equal(Path.Combine(Folders.Data, "0"), files.rootPath); // the folder of player 0, because nobody is logged in

        // The first action may start at once, so it blocks until the others are queued.
        using var isQueued = new ManualResetEventSlim();
        files.AddReadAction(isQueued.Wait);
        files.AddWriteAction(() => done.Add("write 1"));
        files.AddWriteAction(() => throw new IOException("a full disk"));
        files.AddReadAction(() => done.Add("read"));
        files.AddWriteAction(() => done.Add("write 2"));
        files.Dispose(); // as when the player leaves. The next player gets a new queue, which starts when all earlier actions are done
        FileMgr.singleton.AddReadAction(() => done.Add("next player"));
        FileMgr.singleton.AddWriteAction(isLastDone.Set);
        isQueued.Set();
        Assert.True(isLastDone.Wait(TestWait.Timeout));

        Assert.Equal(["read", "write 1", "write 2", "next player"], done);
        Assert.NotSame(files, FileMgr.singleton);
        FileMgr.singleton.Dispose();
    }
}
