using Vantor.Tools;

namespace Vantor.Tests.Core;

/// <summary>Tests what the game remembers on this device, and how versions of the game are compared.</summary>
public sealed class StoredSettingsTests
{
    [Fact]
    public void Settings_belong_to_a_player_or_to_the_device()
    {
        const int player = 1234567;
        const int otherPlayer = 7;
        using var engine = new BareEngine();
        var stored = UserDataManager.GetInstance();
        PlayerSys.GetInstance().SetUserId(player, "");
        stored.SetInt("Gold", 5);
        stored.SetBool("Tip", true);
        stored.SetIntArray("Stars", [4, 5, 6]);
        stored.SetIntArray("Stars", [9]); // replaces all three numbers
        stored.SetGlobleInt("MusicValue", 30);
        stored.WriteFile("shot.jpg", [1, 2]);

        PlayerSys.GetInstance().SetUserId(otherPlayer, "");
        Assert.Equal((0, false, 30), (stored.GetInt("Gold", 0), stored.GetBool("Tip"), stored.GetGlobleInt("MusicValue", 100)));
        Assert.Equal([0], stored.GetIntArray("Stars")); // an array that isn't stored has one element, 0
        Assert.Null(stored.ReadFile("shot.jpg"));

        PlayerSys.GetInstance().SetUserId(player, "");
        Assert.Equal((5, true), (stored.GetInt("Gold", 0), stored.GetBool("Tip")));
        Assert.Equal([9], stored.GetIntArray("Stars"));
        Assert.Equal([1, 2], stored.ReadFile("shot.jpg"));
        Assert.Equal(5, Settings.GetInt($"{player}_Gold"));
    }

    [Fact]
    public void Vectors_and_arrays_are_restored()
    {
        using var engine = new BareEngine();
        var stored = UserDataManager.GetInstance();
        // Each type has keys of its own, so these five values don't replace each other.
        stored.SetVector2("at", new(1, 2));
        stored.SetVector3("at", new(3, 4, 5));
        stored.SetQuaternion("at", new(6, 7, 8, 9));
        stored.SetFloatArray("at", [1.5f, 2.5f]);
        stored.SetStringArray("at", ["a", ""]);
        Assert.Equal((new(1, 2), new(3, 4, 5), new(6, 7, 8, 9)), (stored.GetVector2("at"), stored.GetVector3("at"), stored.GetQuaternion("at")));
        Assert.Equal([1.5f, 2.5f], stored.GetFloatArray("at"));
        Assert.Equal("a;", string.Join(';', stored.GetStringArray("at")));
        Assert.Null(Assert.Single(stored.GetStringArray("elsewhere"))); // an array that isn't stored has one empty element
    }

    /// <param name="expected">1 if the version is newer than the game's, -1 if it is older.</param>
    [Theory]
    [InlineData("1.0.10", 1)]
    [InlineData("1.0", -1)]
    [InlineData("1.0.4.0", 0)]
    [InlineData("1.0.4b", -1)] // "4b" isn't a number and counts as 0
    [InlineData("", 0)] // an unknown version counts as equal
    public void Versions_are_compared_part_by_part(string version, int expected)
    {
        BuildSettings.Set("AppVersion", "1.0.4");
        Assert.Equal(expected, VersionManager.CompareVersion(version));
    }
}
