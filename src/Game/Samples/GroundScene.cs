/*
 * Puts nine sample buildings on a three by three grid of ground tiles, with dropdowns to switch
 * the look of the ground, the building's step and the side. Build sets up the sun and cameras and
 * adds the component, whose Open routine does the rest once the asset bundles are ready. Open
 * fills one GroundSkinArt with the sky, its materials and the tiles' GroundSkinArtList components,
 * and only then lets AddChoices connect the dropdowns to it. The bench object is the parent of the
 * tiles and of the building templates.
 */
using System.Collections;
using Vantor.ABManager;
using Vantor.Data.Scheme.Mgr;
using Vantor.Engine;
using Vantor.Game;
using Vantor.Game.Building;
using Vantor.Game.GameResources;
using Vantor.Game.GameResources.Data;
using Vantor.UI.Mgr;

namespace Vantor.Samples;

/// <summary>Shows nine buildings on their ground, to check how the ground looks.</summary>
internal sealed class GroundScene : Component
{
    public const string SceneName = "ground";

    /// <summary>
    /// Counts the sky materials, the plots of each tile and the entries of the look dropdown.
    /// AddTile has seven lists to fill, so a higher number would run past the end of its array.
    /// </summary>
    private const int _lookCount = 7;

    /// <summary>Number of steps in which the model of a building grows with the building's level.</summary>
    private const int _stepCount = 4;

    private const float _tileDistance = 10.5f;

    private static readonly string[] _buildings =
        ["GoldMine", "CrystalWell", "ShadowObelisk", "TradingPost", "CrystalGarden", "GoldVault", "StarSpire", "Ballista", "Catapult"];

    public static void Build()
    {
        MainScene.AddSun();
        MainScene.BuildCameras();
        new SceneObject("Bench").AddComponent<GroundScene>(); // a test bench for the ground
    }

    protected override void Started() => StartRoutine(Open());

    private IEnumerator Open()
    {
        // All loading below goes through this loader, so the routine waits here until it is
        // initialized.
        yield return AssetBundleLoader.GetInstance().InitAssetBundleLoader();
        ResourcesMgr.GetInstance().NodeRes = SchemeTable.Read<NodeRes>("data_game.vantor_ab");
        var camera = Camera.Main!;
        camera.FieldOfView = 31;
        camera.Transform.Position = new Vector3(-46, 62, -46);
        camera.Transform.LookAt(Vector3.Zero);
        var preview = AddComponent<GroundSkinArt>();
        // The sky, with one material for each look.
        preview.FakeBGObj = camera.Transform.Find(CameraRig.Sky)!.Owner;
        preview.FakeBGObj.SetActive(true);
        preview.BGMT = [.. Enumerable.Range(1, _lookCount).Select(static look => Load<Material>("game_map_mapart_environment_bg_sky.vantor_ab", $"Sky{look}.mat"))];
        preview.GroundObjects = [.. _buildings.Select(AddTile)];
        AddChoices(preview);
    }

    /// <summary>
    /// The ! only quiets the compiler: a null from the loader would reach the caller unchanged.
    /// </summary>
    private static T Load<T>(string bundle, string asset) where T : EngineObject => AssetBundleLoader.GetInstance().SyncLoadAsset<T>(bundle, asset)!;

    private GroundSkinArtList AddTile(string building, int index)
    {
        var tile = new SceneObject(building, new Transform(), Transform);
        // Index 5, for example, gives column 5 % 3 - 1 = 1 and row 5 / 3 - 1 = 0, so its tile lies
        // at (10.5, 0, 0). Index 4 is the middle.
        tile.Transform.LocalPosition = new Vector3((index % 3) - 1, 0, (index / 3) - 1) * _tileDistance;
        // The tile's component adds the ground as a child of "g", and the building as a child of "b".
        _ = new SceneObject("g", new Transform(), tile.Transform);
        _ = new SceneObject("b", new Transform(), tile.Transform);
        var looks = tile.AddComponent<GroundSkinArtList>();
        var lists = new[] { looks.GroundSkin1, looks.GroundSkin2, looks.GroundSkin3, looks.GroundSkin4, looks.GroundSkin5, looks.GroundSkin6, looks.GroundSkin7 };
        for (var look = 1; look <= _lookCount; look++)
        {
            lists[look - 1].Add(Load<SceneObject>("effects.vantor_ab", $"Plot{look}_6.prefab")); // the ground under a building 6 cells wide
        }
        for (var step = 1; step <= _stepCount; step++)
        {
            looks.BuildingLevels.Add(BuildStep(building, step));
        }
        return looks;
    }

    /// <summary>
    /// Copies the prefab as an inactive template and sets the parts that belong to the step. Step 1
    /// leaves the parts as the prefab has them, step 2 turns on Step2, step 3 turns off Step2 and
    /// turns on Step3, and step 4 does the same and adds Step4.
    /// </summary>
    private SceneObject BuildStep(string building, int step)
    {
        var template = SceneObject.Instantiate(Load<SceneObject>("buildings.vantor_ab", $"{building}.prefab"), Transform);
        template.SetActive(false);
        for (var i = 2; i <= step; i++)
        {
            var isReplaced = i == 2 && step > 2; // by "Step3"
            template.Transform.Find($"Step{i}")!.Owner.SetActive(!isReplaced);
        }
        return template;
    }

    private static void AddChoices(GroundSkinArt preview)
    {
        PrefabReader.GetInstance().ShowsSampleContent = true; // shows sample texts, and finds the skin in any bundle
        var skin = PrefabReader.GetInstance().Build("GroundBench");
        skin.Transform.SetParent(BaseCanvas.Find().Transform, keepWorld: false);
        preview.SkinDD = FillDropdown("SkinDD", "Look", _lookCount);
        preview.BuildingLV = FillDropdown("BuildingLV", "Step", _stepCount);
        preview.CompeSide = FillDropdown("CompeSide", "Side", 2); // side 1 is the player, side 2 the enemy
        // The handlers come after all three dropdowns are filled and assigned, so that none of
        // them runs on a half-filled preview.
        preview.SkinDD.Changed.Add(_ => preview.GroundsInstance());
        preview.BuildingLV.Changed.Add(_ => preview.ChangeBuildingLv());
        preview.CompeSide.Changed.Add(_ => preview.SetCamp());

        Dropdown FillDropdown(string name, string label, int count)
        {
            var found = skin.GetComponentsInChildren<Dropdown>(includeInactive: true).Find(choice => choice.Owner.Name == name)!;
            found.SetOptions([.. Enumerable.Range(1, count).Select(i => $"{label} {i}")]);
            return found;
        }
    }
}
