namespace Vantor.Game.Map;

/// <content>What the views of a base leave for each other: what they share, what was going on.</content>
public sealed partial class MapData
{
    private readonly Dictionary<int, int> homePoolDic = [];
    private readonly Dictionary<string, List<string>> lianDic = [];
    private readonly Texture?[] saveHomeTexture = new Texture?[4];

    /// <summary>The map with which the base was opened last.</summary>
    public int mapId = 1;

    /// <summary>The base builds its objects anew when it opens next.</summary>
    public bool fightReturn = true;

    /// <summary>Shared by the views: 0 the ground, 2 its surroundings, 3 what holds the buildings.</summary>
    public SceneObject?[] MapObj = new SceneObject?[4];

    private bool lodingAnim;
    private bool isNoHomeLoad;
    private bool isEndBattle;
    private bool isBoss;
    private bool unUIStop;
    private bool delUIStop;
    private bool downHeroBool;
    private Vector3 downHeroPosi;
    private Vector3 heroPosioffset;
    private int plotSkin = 1;
    private int[] DungeonDirection = [0, 0, 0, 0];

    /// <summary>A search or loading animation of a fight is running.</summary>
    public bool GetLoading() => lodingAnim;

    public void SetLoading(bool isLoading) => lodingAnim = isLoading;

    /// <summary>The loading under way leaves the base out.</summary>
    public bool GetNoHomeLoading() => isNoHomeLoad;

    public void SetNoHomeLoading(bool isNoHome) => isNoHomeLoad = isNoHome;

    public void SetEndBattle(bool isEnd) => isEndBattle = isEnd;

    /// <summary>The player comes back to the expedition from one of its bosses.</summary>
    public bool GetIsBoss() => isBoss;

    public void SetIsBoss(bool isBossBattle) => isBoss = isBossBattle;

    /// <summary>The arrow assets of a dungeon for directions 2 to 5; 0 closes a direction.</summary>
    public int[] GettDungeonDirection() => DungeonDirection;

    public void SetDungeonDirection(int[] directions) => DungeonDirection = directions;

    /// <summary>A picture of a base, by its slot from 0 to 3.</summary>
    public Texture? GetTexture(int slot) => saveHomeTexture[slot];

    public void SetTexture(Texture? picture, int slot) => saveHomeTexture[slot] = picture;

    /// <summary>The look of the ground, from 1 to 7.</summary>
    public int GetPlotSkin() => plotSkin;

    /// <summary>The ground follows the race of the core.</summary>
    public void SetPlotSkin(int race) => plotSkin = GetSkin(race);

    public int GetSkin(int race) => race switch
    {
        2 => 2,
        3 => 7,
        4 => 5,
        _ => 1,
    };

    /// <summary>Heroes may land only in a box around a point.</summary>
    public void SetDownHeroPosi(Vector3 center, Vector3 half, bool isOn)
    {
        downHeroPosi = center;
        heroPosioffset = half;
        downHeroBool = isOn;
    }

    public void SetDownUI(bool isOn) => downHeroBool = isOn;

    public bool GetdownHeroBool() => downHeroBool;

    public Vector3 GetPosi() => downHeroPosi;

    /// <summary>Touches on controls count as touches on the field. Until it is asked: then where heroes may land decides.</summary>
    public void SetUiStop(bool isStopped) => unUIStop = isStopped;

    public bool GetUiStop() => unUIStop = downHeroBool;

    /// <summary>The player's core has fallen: what is being dragged is let go.</summary>
    public bool GetdelUIStop() => delUIStop;

    public void SetdelUIStop(bool isStopped) => delUIStop = isStopped;

    /// <summary>The ground chosen for a kind of building, so that all of the kind have the same; 0 before that.</summary>
    public int showhomePoolDic(int buildingID) => homePoolDic.GetValueOrDefault(buildingID);

    public bool ContainHomePoolDic(int buildingID) => homePoolDic.ContainsKey(buildingID);

    public void AddHomePoolDic(int buildingID, int variant) => homePoolDic[buildingID] = variant;

    /// <summary>The cells that touch a building on one of its sides ("left", "right", "top", "down"), or null.</summary>
    public List<string>? showLianDic(string side) => lianDic.GetValueOrDefault(side);

    public void Addlian(string side, List<string> cells) => lianDic[side] = cells;
}
