namespace Vantor.Game.Building;

/// <summary>A tile of <see cref="GroundSkinArt"/>. The tile's child "g" contains the ground, and "b" a building.</summary>
public sealed partial class GroundSkinArtList : Component
{
    /// <summary>Number of models from which the ground is chosen at random. Further models in the lists below aren't used.</summary>
    public int GroundTypeCount = 3;

    // The ground models of each look.
    public List<SceneObject> GroundSkin1 = [];
    public List<SceneObject> GroundSkin2 = [];
    public List<SceneObject> GroundSkin3 = [];
    public List<SceneObject> GroundSkin4 = [];
    public List<SceneObject> GroundSkin5 = [];
    public List<SceneObject> GroundSkin6 = [];
    public List<SceneObject> GroundSkin7 = [];

    /// <summary>The model of the building at each level.</summary>
    public List<SceneObject> BuildingLevels = [];

    /// <summary>Replaces the ground with a random model of a look.</summary>
    /// <param name="t">Number of the look, 1 to 7. Other values show the first look.</param>
    public void InstantiateGroundSkin(int t)
    {
        var models = t switch
        {
            2 => GroundSkin2,
            3 => GroundSkin3,
            4 => GroundSkin4,
            5 => GroundSkin5,
            6 => GroundSkin6,
            7 => GroundSkin7,
            _ => GroundSkin1,
        };
        if (models.Count > 0)
        {
            DestroyGround();
            AddCopy(models[Random.Shared.Next(Math.Min(GroundTypeCount, models.Count))], "g");
        }
    }

    /// <summary>Shows the building at a level, counted from 0. If there is no such level, shows the first one.</summary>
    public void InstantiateBuilding(int lv)
    {
        if (BuildingLevels.Count > 0)
        {
            DestroyChild();
            AddCopy(BuildingLevels[lv < BuildingLevels.Count ? lv : 0], "b");
        }
    }

    public void DestroyGround() => RemoveChildren(Transform.Find("g"));

    /// <summary>Removes the building.</summary>
    public void DestroyChild() => RemoveChildren(Transform.Find("b"));

    protected override void Started()
    {
        InstantiateGroundSkin(1);
        InstantiateBuilding(0);
    }

    internal static void RemoveChildren(Transform? parent)
    {
        if (parent != null)
        {
            parent.DestroyAllChild();
        }
    }

    private void AddCopy(SceneObject template, string childName)
    {
        var copy = SceneObject.Instantiate(template, Transform.Find(childName));
        copy.Transform.Reset();
        copy.SetActive(true);
    }
}
