/*
 * Adds components to scene objects by hand and checks what they do to sounds, materials and copied
 * data. Both tests open a Stage before they create an object.
 */
using Vantor.Controller.Sound;
using Vantor.Data.Game;
using Vantor.Game;
using Vantor.Tests.UI;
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
        const int panelSound = 387; // the number of the sound "Panel_In"
        var owner = new SceneObject("shown hero", new RectTransform());
        owner.AddComponent<RoleShowBehaviour>().PlaySound(panelSound);
        new HeroHightModeSoundBehaviour { SoundIndex = panelSound }.Entered(owner.AddComponent<Animator>());
        // PlaySound and Entered add one entry each. Only the last two are compared, so sounds
        // heard earlier don't matter.
        Assert.Equal(["Panel_In", "Panel_In"], Sounds.Heard.TakeLast(2));

        // The chained assignment keeps the very instance that was assigned, so the check below
        // reads the image's own material.
        var material = owner.AddComponent<Image>().Material = new Material(Shader.Find("Unlit")!);
        owner.AddComponent<UI_MtAniCtrl>().AniValue = 0.4f;
        stage.Pass(0.1);
        Assert.Equal(0.4f, material.GetFloat("_Ani"));
    }

    [Fact]
    public void Copied_object_keeps_the_data_of_its_template()
    {
        using var stage = new Stage();
        // Two derived types, so a copy that kept only the fields of GData would fail.
        GData[] data = [new GBuilding { Type = GDataType.Building, BuildingID = 2, pos = new Vector3(3, 0, 4) }, new GRole { Type = GDataType.Role, RoleID = 2001 }];
        foreach (var expected in data)
        {
            var template = new SceneObject("template").AddComponent<GObject>();
            template.Data = expected;
            Assert.Equivalent(expected, SceneObject.Instantiate(template.Owner).GetComponent<GObject>()!.Data);
        }
    }
}
