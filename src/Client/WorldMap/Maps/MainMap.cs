using System.Collections;
using Vantor.Controller.Scene;
using Vantor.Controller.Sound;
using Vantor.Game.GameResources;
using Vantor.Sys.WorldMap;

namespace Vantor.Game.WorldMap;

/// <summary>The map of the whole world.</summary>
public sealed class MainMap : MapBase
{
    private const int m_artBgResId = 4009;
    private const float _artScale = 33.33f;
    private const float _viewInterval = 0.5f;

    private const int _siegeMusic = 1002;
    private const int _siegeMusicOutside = 1003;
    private const int _music = 1001;

    private static readonly Vector2Int _nowhere = new(-1, -1);

    private SceneObject? m_artBg;
    private bool m_isInSiegeArea;
    private Vector2Int _toldViewPoint = _nowhere;
    private float _untilNextView;

    /// <summary>The player's home is where the monsters attack. Nobody is while there is no siege.</summary>
    public bool isInSiegeArea
    {
        get => m_isInSiegeArea;
        set
        {
            var siege = MainMapSys.GetInstance().siegeState;
            if (value == m_isInSiegeArea || (value && siege != SiegeState.Opened))
            {
                return;
            }
            m_isInSiegeArea = value;
            SoundController.singleton.PlayBackground(value ? _siegeMusic : siege == SiegeState.Opened ? _siegeMusicOutside : _music);
            Camera.Main!.GetComponent<MainCamMotionCtrl>().Tell(motion => motion.ScreenFxsSwitch(!value));
        }
    }

    /// <summary>Builds what surrounds the islands.</summary>
    public IEnumerator CreateBG()
    {
        if (m_artBg == null && ResourcesMgr.GetInstance().GetWorldMapAssetInfo(m_artBgResId) is { } background)
        {
            m_artBg = ResourcesManager.Instance.Instantiate(background, Transform, false);
            if (m_artBg != null)
            {
                (m_artBg.Transform.LocalScale, m_artBg.Transform.LocalEulerAngles) = (new Vector3(_artScale), new Vector3(0, 135, 0));
            }
        }
        yield return null;
    }

    public override void Enter()
    {
        base.Enter();
        AskForView();
    }

    public override void Exit(E_ViewStatus next)
    {
        isInSiegeArea = false; // the rain stays here
        _toldViewPoint = _nowhere;
        base.Exit(next);
        ResourcesManager.Instance.Destroy(m_artBg);
        m_artBg = null;
    }

    /// <summary>Drops the islands and monsters around; the server tells them again.</summary>
    public void ForgetUnits() => logic.OnRequestViewInfoRemoveCache(currentViewPoint, 0, 0, force: true);

    /// <summary>A building of a guild's territory, or null.</summary>
    public Vantor.Sys.Building.Data.BuildingData? GetGuildBuilding(int guild, int building) => null;

    /// <summary>The same as it stands on the map.</summary>
    public Transform? GetGuildBuildingView(int guild, int building) => null;

    /// <summary>Looks at the territory of the player's guild, if he has one.</summary>
    public void LocateOwnGuild()
    {
    }

    protected override void Frame()
    {
        base.Frame();
        _untilNextView -= Time.Delta;
        if (isEnter && currentViewPoint != _toldViewPoint && _untilNextView <= 0)
        {
            AskForView();
        }
    }

    private void AskForView()
    {
        (_toldViewPoint, _untilNextView) = (currentViewPoint, _viewInterval);
        MapSys.GetInstance().RequestMapViewInfo(currentViewPoint);
    }
}
