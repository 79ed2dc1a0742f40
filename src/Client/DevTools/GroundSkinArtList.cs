namespace Vantor.Game.Building;

/// <summary>A tile of the bench for ground looks: ground under its child "g", a building on "b".</summary>
public sealed partial class GroundSkinArtList : Component
{
    /// <summary>How many of a look's tiles chance chooses from.</summary>
    public int GroundTypeCount = 3;

    // The tiles of each look.
    public List<SceneObject> GroundSkin1 = [];
    public List<SceneObject> GroundSkin2 = [];
    public List<SceneObject> GroundSkin3 = [];
    public List<SceneObject> GroundSkin4 = [];
    public List<SceneObject> GroundSkin5 = [];
    public List<SceneObject> GroundSkin6 = [];
    public List<SceneObject> GroundSkin7 = [];

    /// <summary>The building at each level.</summary>
    public List<SceneObject> BuildingLevels = [];

    /// <param name="t">1 to 7; others show the first look.</param>
    public void InstantiateGroundSkin(int t)
    {
        var tiles = t switch
        {
            2 => GroundSkin2,
            3 => GroundSkin3,
            4 => GroundSkin4,
            5 => GroundSkin5,
            6 => GroundSkin6,
            7 => GroundSkin7,
            _ => GroundSkin1,
        };
        if (tiles.Count > 0)
        {
            DestroyGround();
            Put(tiles[Random.Shared.Next(Math.Min(GroundTypeCount, tiles.Count))], "g");
        }
    }

    /// <summary>A level that there isn't shows the first.</summary>
    public void InstantiateBuilding(int lv)
    {
        if (BuildingLevels.Count > 0)
        {
            DestroyChild();
            Put(BuildingLevels[lv < BuildingLevels.Count ? lv : 0], "b");
        }
    }

    public void DestroyGround() => Empty(Transform.Find("g"));

    public void DestroyChild() => Empty(Transform.Find("b"));

    protected override void Started()
    {
        InstantiateGroundSkin(1);
        InstantiateBuilding(0);
    }

    internal static void Empty(Transform? place)
    {
        if (place != null)
        {
            place.DestroyAllChild();
        }
    }

    private void Put(SceneObject template, string place)
    {
        var made = SceneObject.Instantiate(template, Transform.Find(place));
        made.Transform.Reset();
        made.SetActive(true);
    }
}
