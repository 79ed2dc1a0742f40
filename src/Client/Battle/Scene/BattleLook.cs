using Vantor.Battle.Components.Events;
using Vantor.Game;
using Vantor.Game.Building;

namespace Vantor.Battle;

/// <summary>What makes a fight readable: how large things are against each other, the colours of the two sides, and the height above the sea.</summary>
public static class BattleLook
{
    /// <summary>Figures are seen before buildings.</summary>
    public const float FigureSize = 1.75f;

    /// <summary>The field of the arena and the places on it, so that figures fit.</summary>
    public const float ArenaSize = 1.52f;

    /// <summary>The movements of "siege.controller" know it too.</summary>
    public const float BuildingSize = 0.78f;

    /// <summary>From what stands in the middle of a field to where the camera looks: castles are high, and bars cover the picture's top.</summary>
    public static readonly Vector3 RoomAbove = new(2, 0, 2);

    public static readonly PropertyId TeamColor = "_TeamColor";

    private const int _islandsMeet = 3032;
    private const float _meetingSeconds = 2.2f;
    private const string _ground = "foundation";

    private static readonly PropertyId _color = "_Color";
    private static readonly Color _own = Color.Parse("#2F86F6");
    private static readonly Color _enemy = Color.Parse("#F0413A");

    /// <summary>A breath of each side's colour over whatever ground its island has.</summary>
    private static readonly Color _ownGround = new(0.8f, 0.98f, 0.92f);
    private static readonly Color _enemyGround = new(1, 0.84f, 0.78f);

    private static readonly AssetInfo _rim = new("effects.vantor_ab", "IslandRim.prefab");
    private static readonly AssetInfo _sky = new("effects.vantor_ab", "FightSky.mat");

    private static Material? _contour;
    private static Material? _unhidden;

    public static Color ColorOf(bool isOwn) => isOwn ? _own : _enemy;

    /// <summary>
    /// A line in the colour of his side around somebody, and his shape through buildings in front of him. They stay on a figure that
    /// goes back to its pool.
    /// </summary>
    public static void AddContour(Transform figure)
    {
        _contour = _contour == null ? new Material(Shader.Find("Contour")!) : _contour;
        _unhidden = _unhidden == null ? new Material(Shader.Find("Unhidden")!) : _unhidden;
        foreach (var renderer in figure.Owner.GetComponentsInChildren<MeshRenderer>(includeInactive: true))
        {
            if (renderer.SharedMaterials.Length == 1)
            {
                // Arms and legs throw no shadow, and needn't be seen through walls.
                renderer.SharedMaterials = renderer.CastsShadow ? [renderer.SharedMaterial, _unhidden, _contour] : [renderer.SharedMaterial, _contour];
            }
        }
    }

    /// <summary>Earth, rock and roots below a plot that has its ground already, and on both the colour of its side.</summary>
    /// <param name="cells">The plot's breadth.</param>
    public static void AddRim(SceneObject plot, float cells, bool isOwn)
    {
        var breadth = cells * GridMath.gridSize.X;
        var rim = ResourcesManager.Instance.Instantiate(_rim, plot.Transform, false)!;
        rim.Name = _ground;
        rim.Transform.LocalPosition = new Vector3(0, BuildingController.Height, 0);
        rim.Transform.LocalScale = new Vector3(breadth, 2.5f + (0.3f * breadth), breadth);
        var values = new PropertyBlock();
        values.SetColor(TeamColor, ColorOf(isOwn));
        values.SetColor(_color, isOwn ? _ownGround : _enemyGround);
        for (var i = 0; i < plot.Transform.ChildCount; i++)
        {
            if (plot.Transform.Child(i).Owner is var ground && ground.Name == _ground)
            {
                ground.GetComponentsInChildren<MeshRenderer>(includeInactive: true).ForEach(part => part.SetPropertyBlock(values));
            }
        }
    }

    /// <summary>Islands fight high up: behind them is the sea far below, whatever ground they bring.</summary>
    public static void ShowSky(Camera camera)
    {
        if (camera.Transform.Find(CameraRig.Sky) is var sky && sky != null && ResourcesManager.Instance.Load(_sky) is Material material)
        {
            sky.Owner.GetComponent<Renderer>()!.SharedMaterial = material;
        }
    }

    /// <summary>Light and earth where two islands strike together.</summary>
    public static void ShowMeeting(Vector3 place) => BattleScheduler.NewEventEntityWith<CompEvent_Create>().structs.Add(new()
    {
        eFunction = E_Entity.Actor,
        markID = Utility.GetActorID(),
        tblID = _islandsMeet,
        enable = true,
        offset = place,
        autoDestroyTimer = _meetingSeconds,
    });
}
