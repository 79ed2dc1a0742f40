namespace Vantor.Game.Building;

/// <summary>Lets artists check the looks of an island.</summary>
public sealed partial class GroundSkinArt : Component
{
    /// <summary>Number of levels from which a random one is chosen.</summary>
    private const int _levels = 10;

    /// <summary>Name of a tile's child with the building.</summary>
    private const string _building = "b";

    /// <summary>The shader's value for the side to which a building belongs, which decides its colours.</summary>
    private static readonly PropertyId _camp = "_CampSide";

    /// <summary>The tiles of the ground, each with a building.</summary>
    public List<GroundSkinArtList> GroundObjects = [];

    /// <summary>The list in which the artist chooses the level of the buildings.</summary>
    public Dropdown BuildingLV = null!;

    /// <summary>The list in which the artist chooses the look.</summary>
    public Dropdown SkinDD = null!;

    /// <summary>The list in which the artist chooses the side to which the buildings belong.</summary>
    public Dropdown CompeSide = null!;

    /// <summary>Whether each building shows a random level instead of the chosen one.</summary>
    public bool IsRandomType;

    /// <summary>The sky.</summary>
    public SceneObject? FakeBGObj;

    /// <summary>The sky's material for each look.</summary>
    public List<Material> BGMT = [];
    public SceneObject? EnvCloudObj;

    /// <summary>The clouds' material for each look.</summary>
    public List<Material> CloudMT = [];

    /// <summary>Shows the chosen look on all tiles, the sky and the clouds.</summary>
    public void GroundsInstance()
    {
        GroundObjects.ForEach(tile => tile.InstantiateGroundSkin(SkinDD.Value + 1)); // tiles count the looks from 1
        ApplyLook(FakeBGObj, BGMT, SkinDD.Value);
        CloudMtChange(SkinDD.Value);
    }

    /// <summary>Shows the chosen level on all tiles, or a random one on each.</summary>
    public void ChangeBuildingLv()
    {
        GroundObjects.ForEach(tile => tile.InstantiateBuilding(IsRandomType ? Random.Shared.Next(_levels) : BuildingLV.Value));
        CompeSide.Value = 0; // new buildings have the colours of the first side
    }

    /// <summary>Shows all buildings as those of the chosen side.</summary>
    public void SetCamp()
    {
        var block = new PropertyBlock();
        block.SetFloat(_camp, CompeSide.Value + 1);
        foreach (var tile in GroundObjects)
        {
            foreach (var renderer in tile.Transform.Find(_building)!.Owner.GetComponentsInChildren<Renderer>())
            {
                if (renderer.SharedMaterial is var material && material != null)
                {
                    renderer.SetPropertyBlock(block);
                    Log.Info(material.Name);
                }
            }
        }
    }

    /// <summary>Shows the clouds of a look, counted from 0.</summary>
    public void CloudMtChange(int v) => ApplyLook(EnvCloudObj, CloudMT, v);

    private static void ApplyLook(SceneObject? target, List<Material> materials, int look)
    {
        foreach (var renderer in target == null || materials.Count == 0 ? [] : target.GetComponentsInChildren<Renderer>())
        {
            renderer.SharedMaterial = materials[look < materials.Count ? look : 0];
        }
    }
}
