using GameUtils;
using Vantor.Game.GameResources;
using Vantor.Render;
using Vantor.Sys.Hero;

namespace Vantor.UI.Arena;

/// <summary>
/// Shows the arena as a picture inside a screen, with the heroes and objects that the screen adds. Positions are relative to the middle of the arena;
/// the camera looks at it from negative z.
/// </summary>
public sealed class ArenaStage : Component
{
    /// <summary>Vertical field of view in degrees, which <see cref="FitWidth"/> enlarges in narrow windows.</summary>
    private const float _fieldOfView = 22;

    /// <summary>Where the stages are built, out of sight of all other cameras.</summary>
    private static readonly Vector3 _origin = new(0, 0, -6000);
    /// <summary>Distance between two stages. A camera sees only half as far, and so only its own stage.</summary>
    private const float _spacing = 400;

    private static int _stageCount;

    /// <summary>The active stages. Only the last one is rendered, because each fills the window.</summary>
    private static readonly List<ArenaStage> _active = [];

    private readonly List<Animator> _cheeringHeroes = [];
    private SceneObject _world = null!;
    private Camera _camera = null!;
    private int _frameCount;

    /// <summary>Whether the stage is only a background, which is rendered less often.</summary>
    public bool IsBackdrop { private get; set; }

    /// <summary>Shows the arena in an element that has a <see cref="RawImage"/>.</summary>
    /// <param name="from">Position of the camera.</param>
    /// <param name="lookAt">The point at which the camera looks.</param>
    /// <param name="fitsWidth">Whether narrow windows show the full width. False if the screen itself arranges the stage for them.</param>
    public static ArenaStage Open(SceneObject element, Vector3 from, Vector3 lookAt, bool fitsWidth = true)
    {
        var stage = element.AddComponent<ArenaStage>();
        stage.SetCamera(from, lookAt);
        if (fitsWidth)
        {
            stage.FitWidth();
            stage.HearResize(stage.FitWidth);
        }
        return stage;
    }

    /// <summary>Shows the player alone in the arena, with space for a panel on the right.</summary>
    /// <param name="isGlad">True for points gained: the hero cheers. False for points lost: it is evening. Null for neither.</param>
    public static void ShowPlayer(SceneObject element, bool? isGlad = null)
    {
        var stage = Open(element, new Vector3(3.1f, 6, -34), new Vector3(3.1f, 4.4f, 0));
        var player = stage.AddPlayer(new Vector3(-1.5f, 0, -8), yaw: 165, size: 1.9f);
        if (isGlad == true)
        {
            stage.Add(ABResourcesFolder.GetInstance().arena.Confetti_prefab, new Vector3(-1.5f, 13, -8));
            stage.Cheer(player);
        }
        else if (isGlad == false)
        {
            stage.SetEveningSky();
        }
    }

    public void SetCamera(Vector3 from, Vector3 lookAt)
    {
        _camera.Transform.LocalPosition = from;
        _camera.Transform.LookAt(_world.Transform.Position + lookAt);
    }

    public SceneObject Add(AssetInfo model, Vector3 position, float yaw = 0, float size = 1)
    {
        var added = ResourcesManager.Instance.Instantiate(model, _world.Transform)!;
        (added.Transform.LocalPosition, added.Transform.LocalEulerAngles, added.Transform.LocalScale) = (position, new Vector3(0, yaw, 0), new Vector3(size));
        return added;
    }

    /// <summary>Adds a hero's model. Returns null if the hero has none.</summary>
    /// <param name="parent">The object on the stage to which the hero is added; null for the stage itself.</param>
    public SceneObject? AddHero(int heroId, Vector3 position, float yaw, float size = 1, Transform? parent = null)
    {
        var hero = ResourcesMgr.GetInstance().GetHeroAssetInfo(heroId) is { } model ? HeroLook.Put(model, parent == null ? _world.Transform : parent, yaw, size) : null;
        if (hero != null)
        {
            hero.Transform.LocalPosition = position;
        }
        return hero;
    }

    /// <summary>Adds the hero who is in the player's portrait.</summary>
    public SceneObject? AddPlayer(Vector3 position, float yaw, float size) =>
        AddHero(SchemeMgr.singleton.GetProfileInfoMgr().GetProfileIconId(PlayerSys.GetInstance().GetPlayerData().FaceId), position, yaw, size);

    /// <summary>Makes a hero cheer for as long as the stage exists.</summary>
    public void Cheer(SceneObject? hero)
    {
        if (hero != null)
        {
            hero.GetComponentInChildren<Animator>().IfThere(_cheeringHeroes.Add);
        }
    }

    /// <summary>Places a control of the interface over a point of the stage.</summary>
    public void PlaceOver(RectTransform control, Vector3 point)
    {
        var area = (RectTransform)Transform;
        var viewportPoint = _camera.WorldToViewportPoint(_world.Transform.Position + point);
        control.Position = area.TransformPoint(new Vector3(area.Rect.Min + (new Vector2(viewportPoint.X, viewportPoint.Y) * area.Rect.Size), 0));
    }

    /// <summary>Moves a position towards the middle of the stage if it is beyond the window's left edge, and returns the result.</summary>
    /// <param name="margin">Least distance between the returned position and the edge of the picture.</param>
    public Vector3 KeepInSight(Vector3 position, float margin)
    {
        var middle = _camera.Transform.LocalPosition.X;
        var viewportX = _camera.WorldToViewportPoint(_world.Transform.Position + position).X;
        var leftEdge = middle + ((position.X - middle) * 0.5f / (0.5f - viewportX)); // in the viewport, the left edge is at 0 and the middle at 0.5
        return position with { X = MathF.Max(position.X, leftEdge + margin) };
    }

    /// <summary>Adds confetti, and the player's best heroes, who cheer.</summary>
    public void Celebrate()
    {
        (Vector3 Position, float Yaw)[] positions = [(new(-6.6f, 0, -4), 160), (new(6.6f, 0, -4), 200), (new(-10.4f, 0, -2), 150), (new(10.4f, 0, -2), 210)];
        Add(ABResourcesFolder.GetInstance().arena.Confetti_prefab, new Vector3(0, 13, -8));
        foreach (var (hero, (position, yaw)) in HeroSys.GetInstance().GetHeroList().OrderByDescending(static hero => hero.Level).Zip(positions))
        {
            Cheer(AddHero(hero.HeroId, position, yaw, size: 1.45f));
        }
    }

    /// <summary>Shows the last evening of a season, with fireworks.</summary>
    public void ShowEveningFireworks()
    {
        var files = ABResourcesFolder.GetInstance().arena;
        SetEveningSky();
        Add(files.Firework_prefab, new Vector3(-5.5f, 10.6f, 24));
        Add(files.Firework_prefab, new Vector3(1.6f, 12, 30));
    }

    /// <summary>Shows an evening sky without clouds.</summary>
    private void SetEveningSky()
    {
        (_camera.BackgroundColor, _camera.BackgroundBottom) = (Color.Parse("#2B2A63"), Color.Parse("#F08A5C"));
        _world.Transform.Find("Field(Clone)/Clouds")!.Owner.SetActive(false);
    }

    /// <summary>Enlarges the field of view in narrow windows, so that the heroes at the sides stay visible.</summary>
    private void FitWidth()
    {
        const float minAspect = 1.6f;
        // Half of the height that the camera sees at a distance of 1. The factor is above 1 in narrow windows.
        var halfHeight = MathF.Tan(float.DegreesToRadians(_fieldOfView / 2)) * Screen.GetDistanceFactor(minAspect);
        _camera.FieldOfView = 2 * float.RadiansToDegrees(MathF.Atan(halfHeight));
    }

    protected override void Created()
    {
        _world = new SceneObject("ArenaStage", new Transform());
        const int positionCount = 8; // used in turn, as only a few stages exist at a time
        _world.Transform.Position = _origin + new Vector3(_spacing * (++_stageCount % positionCount), 0, 0);
        Add(ABResourcesFolder.GetInstance().arena.Field_prefab, default);

        _camera = new SceneObject("Camera", new Transform(), _world.Transform).AddComponent<Camera>();
        (_camera.FieldOfView, _camera.Far) = (_fieldOfView, _spacing / 2);
        (_camera.BackgroundColor, _camera.BackgroundBottom) = (Color.Parse("#86CEF0"), Color.Parse("#3F8ECB"));
        CameraPicture.Show(_camera, GetComponent<RawImage>()!);
        StartRoutine(RepeatCheers());
    }

    protected override void Activated()
    {
        if (_active.Count == 0)
        {
            ProcessWide.AddReset(_active.Clear);
        }
        _active.Add(this);
        _camera.Enabled = true;
    }

    /// <summary>Stops the camera, which would otherwise render the stage even while the screen is covered.</summary>
    protected override void Deactivated()
    {
        _active.Remove(this);
        _camera.Enabled = false;
    }

    protected override void Frame()
    {
        const int backdropInterval = 3; // a background is rendered only in every third frame
        _camera.Enabled = _active[^1] == this && (!IsBackdrop || _frameCount++ % backdropInterval == 0);
    }

    protected override void Destroyed() => Destroy(_world);

    private System.Collections.IEnumerator RepeatCheers()
    {
        const float cheerSeconds = 1.5f;
        while (true)
        {
            yield return Wait.Seconds(cheerSeconds);
            _cheeringHeroes.RemoveAll(static animator => animator == null); // heroes may have been removed
            _cheeringHeroes.ForEach(static animator => animator.SetTrigger("cheer"));
        }
    }
}
