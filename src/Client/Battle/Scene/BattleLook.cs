using Vantor.Battle.Components.Events;
using Vantor.Game;
using Vantor.Game.Building;

namespace Vantor.Battle;

/// <summary>
/// Defines the look of a battle: the sizes of heroes, soldiers and buildings, the colours of both sides, and the islands high above the sea.
/// </summary>
public static class BattleLook
{
    /// <summary>Scale of heroes and soldiers. They are drawn large, so that they stand out from the buildings.</summary>
    public const float HeroSize = 1.75f;

    /// <summary>
    /// Returns an extra scale for heroes and soldiers, which grows with the camera's height, so that they stay visible on large islands.
    /// </summary>
    /// <param name="height">The height of the camera.</param>
    public static float ExtraHeroScale(float height)
    {
        const float startHeight = 90; // above this height, the scale grows
        const float heightForDouble = 170; // height above startHeight at which the scale would be 2, if maxScale didn't limit it
        const float maxScale = 1.8f;
        return Math.Clamp(1 + ((height - startHeight) / heightForDouble), 1, maxScale);
    }

    /// <summary>Scale of the arena's field, which fits the size of the heroes.</summary>
    public const float ArenaSize = 1.52f;

    /// <summary>Scale of buildings. The animations of "siege.controller" contain the same value.</summary>
    public const float BuildingSize = 0.78f;

    public static readonly PropertyId TeamColor = "_TeamColor";

    /// <summary>Table id of the effect where two islands collide.</summary>
    private const int _collisionEffect = 3032;
    private const float _collisionSeconds = 2.2f;

    private static readonly PropertyId _color = "_Color";
    private static readonly Color _ownColor = Color.Parse("#2F86F6");
    private static readonly Color _enemyColor = Color.Parse("#F0413A");

    // Colours towards which the ground of each side is shifted, by the share _groundTint.
    private static readonly Color _ownGround = Color.Parse("#9CCA72");
    private static readonly Color _enemyGround = Color.Parse("#E09A60");
    private const float _groundTint = 0.78f;

    private static readonly AssetInfo _earth = new("effects.vantor_ab", "IslandRim.prefab");
    private static readonly AssetInfo _background = new("effects.vantor_ab", "FightSky.mat");

    /// <summary>Returns the colour of the player's side, which includes allies, or of the enemy's side.</summary>
    public static Color ColorOf(bool isOwn) => isOwn ? _ownColor : _enemyColor;

    /// <summary>Adds earth, rock and roots below a building's plot, and tints all of it in the colour of its side. The plot must exist already.</summary>
    /// <param name="cells">The width of the plot in cells.</param>
    public static void AddEarthBelow(SceneObject building, float cells, bool isOwn)
    {
        var width = cells * GridMath.gridSize.X;
        var earth = ResourcesManager.Instance.Instantiate(_earth, building.Transform)!;
        earth.Name = BuildingParts.PlotName; // so that the loop below colours it, too
        earth.Transform.LocalPosition = new Vector3(0, BuildingController.gridY, 0);
        var depth = 2.5f + (0.3f * width); // wider plots also reach further down
        earth.Transform.LocalScale = new Vector3(width, depth, width);
        var values = new PropertyBlock();
        values.SetColor(TeamColor, ColorOf(isOwn));
        for (var i = 0; i < building.Transform.ChildCount; i++)
        {
            if (building.Transform.Child(i).Owner is var plot && plot.Name == BuildingParts.PlotName)
            {
                foreach (var part in plot.GetComponentsInChildren<MeshRenderer>(includeInactive: true))
                {
                    values.SetColor(_color, plot == earth || part.Mesh == null ? Color.White : TintFactor(part.Mesh, isOwn ? _ownGround : _enemyGround));
                    part.SetPropertyBlock(values);
                }
            }
        }
    }

    /// <summary>Returns the factor by which to multiply the colours of a ground, so that its surface gets closer to the colour of a side.</summary>
    private static Color TintFactor(Mesh ground, Color side)
    {
        const float darkest = 0.04f; // darker parts would lead to extreme factors
        var top = 0; // index of the highest vertex, which has the colour of the surface
        for (var i = 1; i < ground.Colors.Length; i++)
        {
            top = ground.Vertices[i].Y > ground.Vertices[top].Y ? i : top;
        }
        var surface = ground.Colors.Length == 0 ? Color.White : ground.Colors[top];
        var tinted = Color.Lerp(surface, side, _groundTint);
        return new Color(tinted.R / MathF.Max(surface.R, darkest), tinted.G / MathF.Max(surface.G, darkest), tinted.B / MathF.Max(surface.B, darkest));
    }

    /// <summary>Sets the background of a battle: the sea far below the islands.</summary>
    public static void SetBackground(Camera camera)
    {
        if (camera.Transform.Find(CameraRig.Sky) is var background && background != null &&
            ResourcesManager.Instance.Load(_background) is Material material)
        {
            background.Owner.GetComponent<Renderer>()!.SharedMaterial = material;
        }
    }

    /// <summary>Shows light and flying earth where two islands collide.</summary>
    public static void ShowCollision(Vector3 position) => BattleScheduler.NewEventEntityWith<CompEvent_AsyncCreate>().structs.Add(new()
    {
        creation = new() { eFunction = E_Entity.Actor, markID = Utility.GetActorID(), tblID = _collisionEffect, enable = true, offset = position },
        autoDestroyTimer = _collisionSeconds,
    });
}
