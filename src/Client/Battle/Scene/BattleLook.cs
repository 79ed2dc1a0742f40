using Vantor.Battle.Components.Events;
using Vantor.Game;
using Vantor.Game.Building;

namespace Vantor.Battle;

/// <summary>What makes a fight readable: how large things are against each other, the colours of the two sides, and the height above the sea.</summary>
public static class BattleLook
{
    /// <summary>Figures are seen before buildings.</summary>
    public const float FigureSize = 1.75f;

    /// <summary>Where islands are so large that the camera must go far up, figures grow: they are still to be told apart.</summary>
    /// <param name="height">The camera's.</param>
    public static float GrowthAt(float height) => Math.Clamp(1 + ((height - 90) / 170), 1, 1.8f);

    /// <summary>The field of the arena and the places on it, so that figures fit.</summary>
    public const float ArenaSize = 1.52f;

    /// <summary>The movements of "siege.controller" know it too.</summary>
    public const float BuildingSize = 0.78f;

    public static readonly PropertyId TeamColor = "_TeamColor";

    private const int _islandsMeet = 3032;
    private const float _meetingSeconds = 2.2f;
    private const string _ground = "foundation";

    private static readonly PropertyId _color = "_Color";
    private static readonly Color _own = Color.Parse("#2F86F6");
    private static readonly Color _enemy = Color.Parse("#F0413A");

    /// <summary>Green against orange: whatever ground an island has is led so far towards its side's.</summary>
    private static readonly Color _ownGround = Color.Parse("#9CCA72");
    private static readonly Color _enemyGround = Color.Parse("#E09A60");
    private const float _groundOfSide = 0.78f;

    private static readonly AssetInfo _rim = new("effects.vantor_ab", "IslandRim.prefab");
    private static readonly AssetInfo _sky = new("effects.vantor_ab", "FightSky.mat");

    public static Color ColorOf(bool isOwn) => isOwn ? _own : _enemy;

    /// <summary>Earth, rock and roots below a plot that has its ground already, and on both the colour of its side.</summary>
    /// <param name="cells">The plot's breadth.</param>
    public static void AddRim(SceneObject plot, float cells, bool isOwn)
    {
        var breadth = cells * GridMath.gridSize.X;
        var rim = ResourcesManager.Instance.Instantiate(_rim, plot.Transform, false)!;
        rim.Name = _ground;
        rim.Transform.LocalPosition = new Vector3(0, BuildingController.gridY, 0);
        rim.Transform.LocalScale = new Vector3(breadth, 2.5f + (0.3f * breadth), breadth);
        var values = new PropertyBlock();
        values.SetColor(TeamColor, ColorOf(isOwn));
        for (var i = 0; i < plot.Transform.ChildCount; i++)
        {
            if (plot.Transform.Child(i).Owner is var ground && ground.Name == _ground)
            {
                foreach (var part in ground.GetComponentsInChildren<MeshRenderer>(includeInactive: true))
                {
                    values.SetColor(_color, ground == rim || part.Mesh == null ? Color.White : ToSide(part.Mesh, isOwn ? _ownGround : _enemyGround));
                    part.SetPropertyBlock(values);
                }
            }
        }
    }

    /// <summary>By what the colours of a ground are multiplied, so that its surface gets near another colour.</summary>
    private static Color ToSide(Mesh ground, Color side)
    {
        const float darkest = 0.04f;
        var top = 0;
        for (var i = 1; i < ground.Colors.Length; i++)
        {
            top = ground.Vertices[i].Y > ground.Vertices[top].Y ? i : top;
        }
        var own = ground.Colors.Length == 0 ? Color.White : ground.Colors[top];
        var wanted = Color.Lerp(own, side, _groundOfSide);
        return new Color(wanted.R / MathF.Max(own.R, darkest), wanted.G / MathF.Max(own.G, darkest), wanted.B / MathF.Max(own.B, darkest));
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
    public static void ShowMeeting(Vector3 place) => BattleScheduler.NewEventEntityWith<CompEvent_AsyncCreate>().structs.Add(new()
    {
        what = new() { eFunction = E_Entity.Actor, markID = Utility.GetActorID(), tblID = _islandsMeet, enable = true, offset = place },
        autoDestroyTimer = _meetingSeconds,
    });
}
