using ArenaMsg;
using MatchMsg;
using Vantor.Battle;
using Vantor.UI.Arena.SkyArena;

namespace Vantor.UI.Arena.Peak;

/// <summary>The loading screen of a battle in the Peak Arena, which introduces both players.</summary>
public sealed class RealArenaLoadingPanel : UIBase_Info
{
    /// <summary>Seconds to wait for the server to begin the battle.</summary>
    private const float _startTimeout = 30;

    private VersusStage _stage = null!;
    private float _waitedSeconds;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Arena.Peak.Prefab.RealArenaLoadingPanel_prefab;

    public override void OnCreate()
    {
        CloseAnimatonId = -1; // no animation
        _stage = VersusStage.Open(Controls.Get("Image_Stage"));
        Controls.Get<Image>("Image_Pro").FillAmount = 0;
        BattleScheduler.singleton.loadProgressAction += ShowProgress;
        this.Hear<MSG_NOTICE_ARENA_MATCH_READY>(SysMessageTypes.SMT_RealTimeArena_MatchData, ShowLoadingInfo);
        this.Hear(SysMessageTypes.SMT_RealTimeArena_LoadOver, () => Close(Immediately: true));
    }

    public override void OnClosed()
    {
        BattleScheduler.singleton.loadProgressAction -= ShowProgress;
        base.OnClosed();
    }

    /// <summary>Always false, because the player can't leave the battle while it is being loaded.</summary>
    public override bool OnCloseQuery() => false;

    public void ShowLoadingInfo(MSG_NOTICE_ARENA_MATCH_READY notice)
    {
        foreach (var role in notice.Roles)
        {
            var isOwn = role.UserId == PlayerSys.OwnId;
            Show(role, isOwn ? 1 : 2, isOwn ? "Image_LDuan" : "Image_RDuan");
            _stage.Show(role.Face, isOwn);
        }
    }

    protected override void Frame()
    {
        _waitedSeconds += Time.Delta;
        var hasNoBattle = BattleScheduler.singleton.ECombatPhase == E_CombatPhase.Exit;
        if (_waitedSeconds > _startTimeout && hasNoBattle)
        {
            BattleScheduler.singleton.SetLoading(); // resets how battles are loaded, so that the next one doesn't open this panel
            Toast(SharedTexts.MatchFailed);
            Close(Immediately: true);
        }
    }

    /// <param name="side">1 for the player on the left, 2 for the opponent on the right.</param>
    /// <param name="badge">Name of the control with the badge of the player's tier.</param>
    private void Show(MATCH_ROLE_INFO role, int side, string badge)
    {
        var reached = SchemeMgr.singleton.GetArenaInfoMgr().GetPeakArenaClassId((int)role.ArenaPoint);
        var tier = ArenaTiers.Get(EM_ARENA_TYPE.EArenaPeak, reached.ClassId);
        Controls.Get<Image>(badge).Sprite = tier.Badge;
        Write("Name", Label.Escape(role.Name));
        Write("Lv", GameStringMgr.GetInstance().GetLv() + role.Level);
        Write("Duan", tier.GetName(reached.SubId + 1));
        Write("Point", $"{Text(SharedTexts.Points)}{Colon}{role.ArenaPoint}");
        Write("Combat", UITools.GetInstance().ShowNumber((uint)Math.Min(role.FightingPower, uint.MaxValue)));

        void Write(string element, string text) => Controls.Get<Label>($"Text_{element}{side}").Text = text;
    }

    private void ShowProgress(float progress) => Controls.Get<Image>("Image_Pro").FillAmount = progress;
}
