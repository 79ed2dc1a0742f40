using Vantor.LocalServices;

namespace Vantor.Tests.Core;

/// <summary>Tests the files in which the local servers save their players.</summary>
public sealed class PlayerStoreTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    private readonly List<string> _log = [];

    public void Dispose() => Directory.Delete(_folder, true);

    [Fact]
    public void Value_that_cannot_be_saved_does_not_block_others()
    {
        var store = new PlayerStore(_folder, _log.Add);
        double[] prices = [double.NaN]; // can't be written as JSON
        store.Save("prices", prices);
        store.Save("names", new List<string> { "Edda" });
        Assert.False(store.Commit());
        Assert.False(store.Commit());
        Assert.Single(_log); // the same problem is only reported once
        Assert.Equal(["Edda"], Load<List<string>>("names"));

        prices[0] = 5;
        Assert.True(store.Commit());
        Assert.Equal([5], Load<double[]>("prices")!);
    }

    private T? Load<T>(string name) where T : class => new PlayerStore(_folder, _log.Add).Load<T>(name);
}
