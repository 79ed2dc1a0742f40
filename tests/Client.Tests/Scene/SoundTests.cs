using Vantor.Controller.Sound;
using Vantor.Tests.UI;

namespace Vantor.Tests.Scenes;

public sealed class SoundTests
{
    [Fact]
    public void Sound_banks_of_a_view_are_unloaded_with_it()
    {
        using var stage = new Stage();
        var sounds = SoundController.singleton;
        sounds.LoadBank("Home");
        sounds.BeginRecordBank();
        sounds.LoadBank("Home"); // loaded before the recording began
        sounds.LoadBank("Battle");
        sounds.LoadBankAysnc("Heroes");
        sounds.ClearRecordBank();
        Assert.Equal([true, false, true], new[] { "Home", "Battle", "Heroes" }.Select(sounds.IsLoadedBank));
        sounds.UnloadBankStartWithName("H");
        Assert.False(sounds.IsLoadedBank("Home") || sounds.IsLoadedBank("Heroes"));

        sounds.SetMute();
        sounds.InitVolume();
        Assert.Equal((0, 0), (Sounds.GetParameter(Sounds.MusicVolume), Sounds.GetParameter(Sounds.EffectVolume)));
    }
}
