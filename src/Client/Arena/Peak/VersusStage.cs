namespace Vantor.UI.Arena.Peak;

/// <summary>Shows the heroes of two players side by side in the arena. During the search, a dark hero stands for the unknown opponent.</summary>
internal sealed class VersusStage
{
    // Directions in which the heroes look, in degrees.
    private const float _ownAngle = 152;
    private const float _opponentAngle = 206;

    private readonly ArenaStage _stage;

    /// <summary>The part "Searching" is visible during the search, the part "Found" otherwise.</summary>
    private readonly SceneObject _scenery;

    /// <summary>The player's hero, then the opponent's hero.</summary>
    private readonly SceneObject?[] _heroes = new SceneObject?[2];

    private VersusStage(SceneObject element)
    {
        // The vectors are the camera's position and the point at which it looks.
        _stage = ArenaStage.Open(element, new Vector3(0, 3.2f, -40), new Vector3(0, 4.6f, 0));
        _scenery = _stage.Add(ABResourcesFolder.GetInstance().arena.Versus_prefab, position: default);
    }

    public static VersusStage Open(SceneObject element) => new(element);

    /// <param name="face">Portrait id of the player who searches.</param>
    public void ShowSearch(string face)
    {
        const int placeholderHero = 2011;
        var dark = new PropertyBlock();
        dark.SetColor("_Color", Color.Parse("#55608C"));
        _scenery.Transform.Find("Found")!.Owner.SetActive(false);
        _scenery.Transform.Find("Searching")!.Owner.SetActive(true);
        Show(face, isOwn: true);
        PlaceHero(placeholderHero, isOwn: false);
        foreach (var renderer in _heroes[1]!.GetComponentsInChildren<Renderer>())
        {
            renderer.SetPropertyBlock(dark);
        }
    }

    /// <summary>Shows a player's hero.</summary>
    /// <param name="face">Id of the portrait that the player has chosen. The hero on it is shown.</param>
    /// <param name="isOwn">Whether this is the player of this device, whose hero stands on the left.</param>
    public void Show(string face, bool isOwn) => PlaceHero(SchemeMgr.singleton.GetProfileInfoMgr().GetProfileIconId(face), isOwn);

    /// <summary>Puts a hero on one side of the arena.</summary>
    private void PlaceHero(int hero, bool isOwn)
    {
        const float size = 2.6f;
        ref var model = ref _heroes[isOwn ? 0 : 1];
        if (model != null)
        {
            ResourcesManager.Instance.Destroy(model);
        }
        model = _stage.AddHero(hero, new Vector3(isOwn ? -6.4f : 6.4f, -0.5f, -10), isOwn ? _ownAngle : _opponentAngle, size);
    }
}
