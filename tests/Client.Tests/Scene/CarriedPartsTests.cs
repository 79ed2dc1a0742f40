using Vantor.Controller.Movie;
using Vantor.Controller.Sound;
using Vantor.Tests.UI;
using Vantor.Tools;
using Vantor.UI;

namespace Vantor.Tests.Scenes;

/// <summary>What models, skins and animations can carry.</summary>
public sealed class CarriedPartsTests
{
    [Fact]
    public void Animations_play_sounds_and_change_materials()
    {
        using var stage = new Stage();
        Stage.LoadTables();
        const int panelSlides = 387;
        var owner = new SceneObject("shown hero", new RectTransform());
        owner.AddComponent<RoleShowBehaviour>().PlaySound(panelSlides);
        new HeroHightModeSoundBehaviour { SoundIndex = panelSlides }.Entered(owner.AddComponent<Animator>());
        Assert.Equal(["Panel_In", "Panel_In"], Sounds.Heard.TakeLast(2));

        var material = owner.AddComponent<Image>().Material = new Material(Shader.Find("Unlit")!);
        owner.AddComponent<UI_MtAniCtrl>().AniValue = 0.4f;
        stage.Pass(0.1);
        Assert.Equal(0.4f, material.GetFloat("_Ani"));

        EngineObject.DestroyNow(owner);
        Assert.True(owner == null);
        Assert.True(owner.IsNotNull()); // the reference is still there
        Assert.Throws<InvalidOperationException>(() => DebugException.ThrowException(owner == null, "It is gone."));
    }

    [Fact]
    public void A_downloaded_film_takes_the_place_of_a_longer_one()
    {
        using var stage = new Stage();
        var path = Path.Combine(Folders.Data, "film");
        MovieController.GetInstance().SaveDownLoadedFile(path, [1, 2, 3]);
        MovieController.GetInstance().SaveDownLoadedFile(path, [4]);
        Assert.Equal([4], File.ReadAllBytes(path));
    }
}
