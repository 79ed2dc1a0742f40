using Vantor.Controller.Sound;
using Vantor.Tests.UI;

namespace Vantor.Tests.Scenes;

/// <summary>Tests which sound banks (files with sounds) are loaded, and the volume.</summary>
public sealed class SoundTests
{
    [Fact]
    public void Banks_that_a_view_loads_are_unloaded_at_its_end_and_all_sounds_can_be_muted()
    {
        using var stage = new Stage();
        var sounds = SoundController.singleton;
        sounds.LoadBank("Home");
        sounds.BeginRecordBank(); // a view records which banks it loads, to unload them at its end
        sounds.LoadBank("Home"); // not recorded, because the bank was already loaded
        sounds.LoadBank("Battle");
        sounds.LoadBankAysnc("Heroes"); // banks that are loaded in the background aren't recorded
        sounds.ClearRecordBank(); // unloads the recorded banks
        Assert.Equal([true, false, true], new[] { "Home", "Battle", "Heroes" }.Select(sounds.IsLoadedBank));
        sounds.UnloadBankStartWithName("H");
        Assert.False(sounds.IsLoadedBank("Home") || sounds.IsLoadedBank("Heroes"));

        sounds.SetMute();
        sounds.InitVolume(); // applies the stored volumes, which are 0 now
        Assert.Equal((0, 0), (Sounds.GetParameter(Sounds.MusicVolume), Sounds.GetParameter(Sounds.EffectVolume)));
    }
}
