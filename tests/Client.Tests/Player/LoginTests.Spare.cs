using Vantor.UI.Login;

namespace Vantor.Tests.Player;

/// <content>Tests of code that nothing calls yet.</content>
public sealed partial class LoginTests
{
    [Fact]
    public void Login_dropdown_remembers_the_last_ten_entered_values()
    {
        const string file = "/Some.txt";
        using var stage = new UI.Stage();
        var cache = new CacheMgr();
        var list = new SceneObject("list").AddComponent<Dropdown>();
        Assert.Equal("", cache.InitDropDown(file, list));
        Assert.Empty(list.Options);

        File.WriteAllLines(Folders.Data + file, Enumerable.Range(1, 12).Select(n => n.ToString()));
        Assert.Equal("1", cache.InitDropDown(file, list));
        Assert.Equal(12, list.Options.Count);

        // SaveDropDown only changes the file, not the list.
        cache.SaveDropDown(file, list, "4");
        Assert.Equal(["4", "1", "2", "3", "5", "6", "7", "8", "9", "10"], cache.GetCacheList(file));
        cache.SaveDropDown(file, list, "new");
        Assert.Equal(["new", "1", "2"], cache.GetCacheList(file).Take(3));

        // All entries that equal the saved value move to the front.
        list.SetOptions(["1", "2", "1"]);
        cache.SaveDropDown(file, list, "1");
        Assert.Equal(["1", "1", "2"], cache.GetCacheList(file));
    }
}
