namespace Vantor.SDK.Tests;

/// <summary>Tests that changes of an account aren't lost if the disk is full.</summary>
public sealed class FullDiskTests : IDisposable
{
    private readonly SignedInPlayer _player = new();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Account_change_waits_while_the_disk_is_full()
    {
        const int diskFullText = 698000;
        var problems = new List<int>(); // numbers of the texts that the player sees
        _player.Servers.ProblemFound += problems.Add;
        // Before the servers replace a file, they write a new one that ends in ".new". A folder with this name makes saving fail, as on a full disk.
        var obstacle = Directory.CreateDirectory(_player.FileOf("accounts") + ".new");

        var change = Task.Run(() => _player.Servers.Accounts.Expire(ulong.Parse(_player.Account))); // makes the player's access key invalid
        TestWait.Until(() => problems.Count > 0);
        Assert.False(change.IsCompleted);

        obstacle.Delete();
        Assert.True(_player.Device.Finish(() => change)); // the result of Expire: whether the account was changed
        Assert.Equal([diskFullText], problems);
    }
}
