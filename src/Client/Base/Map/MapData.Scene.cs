namespace Vantor.Game.Map;

/// <content>The part about what the views of an island share: objects, pictures and the state of the current loading or battle.</content>
public sealed partial class MapData
{
    /// <summary>Index in <see cref="MapObj"/> of the ground.</summary>
    internal const int GroundObject = 0;

    /// <summary>Index in <see cref="MapObj"/> of what surrounds the ground, such as clouds.</summary>
    internal const int SurroundingsObject = 2;

    /// <summary>Index in <see cref="MapObj"/> of the parent of all buildings.</summary>
    internal const int BuildingsObject = 3;

    /// <summary>For each kind of building, the number of the model for its plot, the ground below it: 1 to 15, chosen at random.</summary>
    private readonly Dictionary<int, int> homePoolDic = [];

    /// <summary>
    /// The cells of other buildings that touch a building on its sides "left", "right", "top" and "down". Lines of light, called links, are shown there.
    /// "Lian" is Chinese for "link".
    /// </summary>
    private readonly Dictionary<string, List<string>> lianDic = [];

    /// <summary>Pictures of islands. Only index 1 is used, for the player's island or the edited layout.</summary>
    private readonly Texture?[] saveHomeTexture = new Texture?[4];

    /// <summary>Id of the surroundings with which the player's island or a battlefield was last opened.</summary>
    public int mapId = 1;

    /// <summary>Whether the player's island and the map of the expedition have to create their objects when they open.</summary>
    public bool fightReturn = true;

    /// <summary>
    /// Objects that the views share, at the indexes <see cref="GroundObject"/>, <see cref="SurroundingsObject"/> and <see cref="BuildingsObject"/>.
    /// Index 1 isn't used.
    /// </summary>
    public SceneObject?[] MapObj = new SceneObject?[4];

    private bool lodingAnim; // the player has left the island for a battle, or has searched for another opponent
    private bool isNoHomeLoad; // a battle is being loaded from another view than the island
    private bool isEndBattle; // the battlefield is closed: from the end of a battle until the next one is loaded
    private bool isBoss; // the player fights in the Boss Rush, or returns from there
    private bool unUIStop; // has no effect, see SetUiStop
    private bool delUIStop; // the player's own core was destroyed, so no more heroes can land

    // The tutorial can choose the point where the next hero lands.
    private bool downHeroBool; // whether the tutorial chooses where a building or a hero goes
    private Vector3 downHeroPosi; // the point where the hero lands
    private Vector3 heroPosioffset; // half the size of a box around this point, which only spare code reads

    /// <summary>The look of the whole island's ground, not of a single plot; from 1 to 7.</summary>
    private int plotSkin = 1;

    /// <summary>The asset numbers of the arrows on the four sides of an island in the expedition.</summary>
    private int[] DungeonDirection = [0, 0, 0, 0];

    /// <summary>Whether the player has left the island for a battle, or has searched for another opponent.</summary>
    public bool GetLoading() => lodingAnim;

    /// <summary>Sets whether the player has left the island for a battle, or searches for another opponent.</summary>
    public void SetLoading(bool isLoading) => lodingAnim = isLoading;

    /// <summary>Whether a battle is being loaded from another view than the island.</summary>
    public bool GetNoHomeLoading() => isNoHomeLoad;

    /// <summary>Sets whether a battle is being loaded from another view than the island.</summary>
    public void SetNoHomeLoading(bool isNoHome) => isNoHomeLoad = isNoHome;

    /// <summary>Sets whether the battlefield is closed. If so, <see cref="DelUserMark"/> doesn't remove the buildings of defeated players.</summary>
    public void SetEndBattle(bool isEnd) => isEndBattle = isEnd;

    /// <summary>Whether the player fights in the Boss Rush, or returns from there.</summary>
    public bool GetIsBoss() => isBoss;

    /// <summary>Sets whether the player fights in the Boss Rush, or returns from there.</summary>
    public void SetIsBoss(bool isBossBattle) => isBoss = isBossBattle;

    /// <summary>Returns the asset numbers of the arrows on the left, upper, right and lower side of an island in the expedition; 0 for none.</summary>
    public int[] GettDungeonDirection() => DungeonDirection;

    /// <summary>Sets the asset numbers of the four arrows that <see cref="GettDungeonDirection"/> returns.</summary>
    public void SetDungeonDirection(int[] directions) => DungeonDirection = directions;

    /// <summary>Returns the picture that was stored at an index from 0 to 3; null if there is none.</summary>
    public Texture? GetTexture(int slot) => saveHomeTexture[slot];

    /// <summary>Stores a picture of an island at an index from 0 to 3.</summary>
    public void SetTexture(Texture? picture, int slot) => saveHomeTexture[slot] = picture;

    /// <summary>Returns the look of the ground of the whole island, from 1 to 7.</summary>
    public int GetPlotSkin() => plotSkin;

    /// <summary>Sets the look of the ground of the whole island, which depends on the race of the core.</summary>
    public void SetPlotSkin(int race) => plotSkin = GetSkin(race);

    /// <summary>Returns the look of the ground for the race of a core.</summary>
    public int GetSkin(int race) => race switch
    {
        2 => 2, // stone
        3 => 7, // tide
        4 => 5, // flame
        _ => 1, // grove, and all others
    };

    /// <summary>Sets whether the tutorial chooses where the next hero lands, and at which point.</summary>
    /// <param name="half">Half the size of a box around the point, which only spare code reads.</param>
    /// <param name="isOn">True if the hero lands at the point, false if the hero lands where the player drops the card.</param>
    public void SetDownHeroPosi(Vector3 center, Vector3 half, bool isOn)
    {
        downHeroPosi = center;
        heroPosioffset = half;
        downHeroBool = isOn;
    }

    /// <summary>Sets whether the tutorial chooses where a building or a hero goes. If so, touches on controls also reach what is behind them.</summary>
    public void SetDownUI(bool isOn) => downHeroBool = isOn;

    /// <summary>Whether the tutorial chooses where a building or a hero goes. Heroes then land at <see cref="GetPosi"/>.</summary>
    public bool GetdownHeroBool() => downHeroBool;

    /// <summary>Returns the point of <see cref="SetDownHeroPosi"/>.</summary>
    public Vector3 GetPosi() => downHeroPosi;

    /// <summary>Has no effect, because <see cref="GetUiStop"/> doesn't read the value, but replaces it.</summary>
    public void SetUiStop(bool isStopped) => unUIStop = isStopped;

    /// <summary>Whether touches on controls also reach what is behind them.</summary>
    public bool GetUiStop() => unUIStop = downHeroBool;

    /// <summary>Whether the player's core was destroyed. Hero cards that are still being dragged have no effect then.</summary>
    public bool GetdelUIStop() => delUIStop;

    /// <summary>Sets whether the player's core was destroyed.</summary>
    public void SetdelUIStop(bool isCoreDestroyed) => delUIStop = isCoreDestroyed;

    /// <summary>Returns the number of the plot's model for a kind of building; 0 if none was chosen yet.</summary>
    public int showhomePoolDic(int buildingID) => homePoolDic.GetValueOrDefault(buildingID);

    /// <summary>Whether the plot's model was chosen for a kind of building.</summary>
    public bool ContainHomePoolDic(int buildingID) => homePoolDic.ContainsKey(buildingID);

    /// <summary>Stores the number of the plot's model for a kind of building.</summary>
    public void AddHomePoolDic(int buildingID, int variant) => homePoolDic[buildingID] = variant;

    /// <summary>Returns the cells of other buildings that touch a building on one side; null if none were stored.</summary>
    /// <param name="side">"left", "right", "top" or "down".</param>
    public List<string>? showLianDic(string side) => lianDic.GetValueOrDefault(side);

    /// <summary>Stores which cells of other buildings touch a building on one side. If there are none, the list contains only "NULL".</summary>
    public void Addlian(string side, List<string> cells) => lianDic[side] = cells;
}
