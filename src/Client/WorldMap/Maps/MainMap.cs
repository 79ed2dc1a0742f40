using System.Collections;
using Vantor.Controller.Sound;
using Vantor.Game.GameResources;
using Vantor.Sys.WorldMap;

namespace Vantor.Game.WorldMap;

/// <summary>The main map: the open sea with players' islands, guild territories, monsters and NPCs.</summary>
public sealed partial class MainMap : MapBase
{
    /// <summary>Id of the background model in WorldMapRes.json.</summary>
    private const int m_artBgResId = 4009;

    /// <summary>Scale of all models on maps.</summary>
    private const float _artScale = 33.33f;

    private const int _siegeMusic = 1002;
    private const int _music = 1001;

    /// <summary>The render layer of players' islands, as a bit mask.</summary>
    private const int _homeLayerMask = 1 << 16;

    /// <summary>Shader values for the darkness of clouds and sea, from 0 to 1.</summary>
    private static readonly PropertyId _darkClouds = "_DarkCloudONOFF";
    private static readonly PropertyId _darkSea = "_WMBGLerp";

    /// <summary>The background model; null while the map isn't shown.</summary>
    private SceneObject? m_artBg;
    private bool m_isInSiegeArea;

    /// <summary>Current darkness of clouds and sea, from 0 (normal) to 1 (siege).</summary>
    private float _darkness;

    /// <summary>
    /// Whether the player's island is in the area of the siege. Setting it changes music and weather. Stays false while there is no siege.
    /// </summary>
    public bool isInSiegeArea
    {
        get => m_isInSiegeArea;
        set
        {
            if (value == m_isInSiegeArea || (value && MainMapSys.GetInstance().siegeState != SiegeState.Opened))
            {
                return;
            }
            m_isInSiegeArea = value;
            SoundController.singleton.PlayBackground(value ? _siegeMusic : _music);
            Camera.Main!.GetComponent<MainCamMotionCtrl>().IfThere(motion => motion.ScreenFxsSwitch(isNormal: !value)); // it rains during the siege
            WorldMapSystem.Log(value ? "处于怪物攻城区域" : "处于安全区域"); // "In the area of the monster siege" or "In a safe area"
        }
    }

    public override void Init(WorldMapData mapData)
    {
        base.Init(mapData);
        var files = ABResourcesFolder.GetInstance().data.WorldMap;
        pathFinderMgr = new PathFinderMgr();
        pathFinderMgr.Init(files.MainMapObstacles_map_txt, files.MainMapObstacles_map_pre_txt);
    }

    /// <summary>Creates the background model, and sets this map's fog, since other maps can change it.</summary>
    public IEnumerator CreateBG()
    {
        Shader.Globals.SetColor("_FogColor", new Color(0.4392f, 0.6666f, 0.8274f));
        Shader.Globals.SetFloat("_FogHigh", 1500);
        Shader.Globals.SetFloat("_FogSmooth", 1200);
        if (m_artBg == null && ResourcesMgr.GetInstance().GetWorldMapAssetInfo(m_artBgResId) is { } background)
        {
            m_artBg = ResourcesManager.Instance.Instantiate(background, Transform);
            if (m_artBg != null)
            {
                m_artBg.Transform.LocalScale = new Vector3(_artScale);
                m_artBg.Transform.LocalEulerAngles = new Vector3(0, 135, 0); // makes the model face the camera
                TryAddStaticNpc(m_artBg);
                RegistAreaTriggerHandle(m_artBg);
            }
        }
        yield return null;
    }

    public override void Exit(E_ViewStatus next)
    {
        isInSiegeArea = false; // also ends the rain, which belongs to this map
        ClearStaticNpcs();
        ResourcesManager.Instance.Destroy(m_artBg);
        m_artBg = null;
        base.Exit(next);
        SetDarkness(0);
        SoundController.singleton.SetWwiseGameObjectPosition(default); // moves the sound source back to the camera
    }

    /// <summary>Removes the monsters, treasures and other players' islands that the server has sent. Monsters of quests stay.</summary>
    /// <remarks>A width and height of 0 mean that no part of the map is kept.</remarks>
    public void ForgetUnits() => logic.OnRequestViewInfoRemoveCache(currentViewPoint, width: 0, height: 0, force: true);

    protected override void SendEntered()
    {
        const int worldMapIsLoaded = 4;
        base.SendEntered();
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_UpdateLoadOver, worldMapIsLoaded, null);
    }

    protected override void PlaceIslands() => MainMapSys.GetInstance().OnMapEnter(); // adds the islands that the server has already sent

    protected override void Frame()
    {
        base.Frame();
        if (!isEnter)
        {
            return;
        }
        SetDarkness(float.Lerp(_darkness, isInSiegeArea ? 1 : 0, Math.Clamp(Time.Delta, 0, 1)));
    }

    /// <summary>
    /// Sets up the boxes that detect whether the player's island is in the area of the siege or in the safe area. Between these areas,
    /// <see cref="isInSiegeArea"/> keeps its value.
    /// </summary>
    private void RegistAreaTriggerHandle(SceneObject background)
    {
        foreach (var box in background.GetComponentsInChildren<BoxCollider>())
        {
            Action<SceneObject>? onTouch = null;
            if (box.Name.StartsWith("SiegeTrigger", StringComparison.Ordinal))
            {
                onTouch = OnSeigeRangeTriggerEnter;
            }
            else if (box.Name.StartsWith("SafeAreaTrgger", StringComparison.Ordinal)) // the background model has this spelling
            {
                onTouch = OnSafeAreaRangeTriggerEnter;
            }
            if (onTouch != null)
            {
                var handler = box.Owner.GetOrAddComponent<ColliderTriggerHandler>();
                handler.LayerMask = _homeLayerMask;
                handler.RegistTriggerHandle(onTouch, onStay: onTouch); // a siege may also begin while the island is already there
            }
        }
    }

    private void OnSeigeRangeTriggerEnter(SceneObject entering) => isInSiegeArea |= IsOwnIsland(entering);

    private void OnSafeAreaRangeTriggerEnter(SceneObject entering) => isInSiegeArea &= !IsOwnIsland(entering);

    private static bool IsOwnIsland(SceneObject body) =>
        body.GetComponentInParent<HomeView>() is var home && home != null && home.id == PlayerSys.OwnId;

    /// <summary>Sets how dark clouds and sea are, if that has changed. Setting the same value again would make all renderers update their shader values.</summary>
    private void SetDarkness(float darkness)
    {
        const float tolerance = 0.002f;
        darkness = darkness switch { < tolerance => 0, > 1 - tolerance => 1, _ => darkness };
        if (darkness != _darkness)
        {
            _darkness = darkness;
            Shader.Globals.SetFloat(_darkClouds, darkness);
            Shader.Globals.SetFloat(_darkSea, darkness);
        }
    }
}
