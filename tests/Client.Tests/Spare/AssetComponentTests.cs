using Vantor.ABManager;
using Vantor.Controller.Movie;
using Vantor.Controller.Sound;
using Vantor.Data.Game;
using Vantor.Game;
using Vantor.Tests.UI;
using Vantor.Tools;
using Vantor.UI;

namespace Vantor.Tests.Spare;

/// <summary>Tests components and data that models, skins and animations can contain.</summary>
public sealed class AssetComponentTests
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
    }

    [Fact]
    public void IsNotNull_ignores_that_an_object_is_destroyed()
    {
        using var stage = new Stage();
        var owner = new SceneObject("destroyed object");
        EngineObject.DestroyNow(owner);
        Assert.True(owner == null);
        Assert.True(owner.IsNotNull());
    }

    [Fact]
    public void ThrowException_throws_if_its_condition_is_true() =>
        Assert.Throws<InvalidOperationException>(static () => DebugException.ThrowException(true, "It is gone."));

    [Fact]
    public void Downloaded_film_replaces_the_old_file_completely()
    {
        using var stage = new Stage();
        var path = Path.Combine(Folders.Data, "film");
        MovieController.GetInstance().SaveDownLoadedFile(path, [1, 2, 3]);
        MovieController.GetInstance().SaveDownLoadedFile(path, [4]);
        Assert.Equal([4], File.ReadAllBytes(path));
    }

    /// <summary>The game can't show films yet. It only waits for two frames instead.</summary>
    [Fact]
    public void Film_is_over_after_two_frames()
    {
        var film = MovieController.GetInstance().PlayMovice(new AssetInfo("films", "intro"));
        Assert.Equal((true, true, false), (film.MoveNext(), film.MoveNext(), film.MoveNext()));
    }

    [Fact]
    public void Copied_object_keeps_the_data_of_its_template()
    {
        using var stage = new Stage();
        GData[] data = [new GBuilding { Type = GDataType.Building, BuildingID = 2, pos = new Vector3(3, 0, 4) }, new GRole { Type = GDataType.Role, RoleID = 2001 }];
        foreach (var expected in data)
        {
            var template = new SceneObject("thing").AddComponent<GObject>();
            template.Data = expected;
            Assert.Equivalent(expected, SceneObject.Instantiate(template.Owner).GetComponent<GObject>()!.Data);
        }
    }
}
