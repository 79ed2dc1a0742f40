using ArenaMsg;
using Vantor.Sys.Arena;
using Vantor.Sys.Guide;
using Vantor.UI.Arena.Peak;

namespace Vantor.UI.Arena.SkyArena;

/// <summary>The panel that shows the points of a battle, a promotion, or the player's result in a season of the Peak Arena.</summary>
public sealed partial class SkyArena_GradePointChangePanel : UIBase_Info
{
    private const int _nextSeasonText = 675318;

    /// <summary>Speed of the progress bar, as the part that fills up per second.</summary>
    private const float playSpeed = 0.1f;

    /// <summary>Seconds for which a promotion is shown at least.</summary>
    private const float _promotionSeconds = 2;

    /// <summary>The pages of the panel: the points of a battle, a promotion, and the result of a season.</summary>
    private static readonly string[] _pages = ["GO_Point", "GO_DuanUp", "GO_Duan"];

    /// <summary>The promotion to a higher tier of the same arena; null if the panel shows something else.</summary>
    private MSG_PUSH_ARENA_GRADE_UPGRADE? _promotion;

    /// <summary>Whether the panel shows the promotion from raids to the Peak Arena.</summary>
    private bool _isPeakPromotion;

    /// <summary>When the player can close the panel.</summary>
    private CloseType curCloseType;

    /// <summary>Seconds for which a promotion has been visible.</summary>
    private float count;

    /// <summary>The filled part of the progress bar, from 0 to 1. It moves towards <see cref="endFillAmount"/>.</summary>
    private float curFillAmount;

    private float endFillAmount;

    private static int RaidSeasonPoints => PlunderArenaSys.GetInstance().SeasonPoint;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Arena.SkyArena.Prefab.SkyArena_GradePointChangePanel_prefab;

    public override void OnCreate()
    {
        OpenAnimatonId = -1; // no animation
        CloseAnimatonId = -1;
        Controls.OnClick("Button_Bg", () => Close());
    }

    /// <summary>Whether the panel can be closed. A promotion must have been visible for some time.</summary>
    public override bool OnCloseQuery() => curCloseType == CloseType.ClickClose || count >= _promotionSeconds;

    public override void OnClosed()
    {
        if (_isPeakPromotion)
        {
            Post(SysMessageTypes.SMT_Arena_CloseUnLockPanel);
        }
        base.OnClosed();
        if (curCloseType == CloseType.ClickClose) // after a promotion, the question comes when the panel that opens next is closed
        {
            AskForRating();
        }
    }

    /// <param name="changePoint">Points that the player has just gained; negative if they were lost.</param>
    /// <param name="isShow">Whether an advert can be offered. False if the points already come from an advert; they are then highlighted.</param>
    public void ShowPointChange(EM_ARENA_TYPE arenaType, int changePoint, bool isShow)
    {
        var points = ArenaSys.GetInstance().GetPoint(arenaType);
        var currentTier = ArenaTiers.Get(ArenaTiers.Find(arenaType, points));
        ShowPage("GO_Point");
        Controls.Get<Image>("Image_Duan").Sprite = currentTier.Badge;
        Controls.Get<Label>("Text_Duan").Text = currentTier.Name;
        Controls.Get<Label>("Text_PointFrom").Text = (points - changePoint).ToString();
        Controls.Get<Label>("Text_Point").Text = points.ToString();
        Controls.Get<Label>("Text_PointChange").Text = Controls.Get<Label>("Text_EffectPoint").Text = FormatChange(changePoint);
        Controls.Get("GO_Effect").SetActive(!isShow);
        curFillAmount = currentTier.GetProgress(points - changePoint);
        var hadTier = arenaType != EM_ARENA_TYPE.EArenaPeak || points - changePoint >= ArenaTiers.Get(ArenaTiers.FirstOfPeak).Steps[0].MinFra;
        endFillAmount = hadTier ? currentTier.GetProgress(points) : 0;
        Controls.Get<Image>("Image_Pro").FillAmount = curFillAmount;
        Controls.Get("Image_Stage").SetActive(true);
        ArenaStage.ShowPlayer(Controls.Get("Image_Stage"), isGlad: changePoint > 0);
        if (arenaType == EM_ARENA_TYPE.EArenaPeak)
        {
            ArenaSys.GetInstance().ShowPointRankChange = false; // not needed: the Peak Arena doesn't use this flag
        }
        else
        {
            // The player has now seen the change, so PointRankChangeTipPanel needn't show it again.
            PlunderArenaSys.GetInstance().ShowPointRankChange = false;
        }
        ShowPlayVideoPanel(changePoint, isShow);
    }

    /// <summary>Shows a promotion to a tier that the player has reached for the first time in this season.</summary>
    public void ShowFstGetGradeReward(MSG_PUSH_ARENA_GRADE_UPGRADE promotion, int changePoint)
    {
        _promotion = promotion;
        Controls.Get<Label>("Text_StepPoint").Text = ArenaSys.GetInstance().GetPoint(promotion.ArenaType).ToString();
        Controls.Get<Label>("Text_StepPointChange").Text = FormatChange(changePoint);
        ShowPromotion(ArenaTiers.Of(promotion.ArenaType, promotion.FstRwdGradeId).Index);
    }

    /// <summary>Shows the promotion from raids to the Peak Arena.</summary>
    public void ShowArenaLowToHigh()
    {
        _isPeakPromotion = true;
        ShowPromotion(ArenaTiers.FirstOfPeak);
    }

    /// <summary>Shows the result of a season. Its rewards have already been paid.</summary>
    public void ShowSeasonGetAwardView(SeasonRewardData season)
    {
        var oldTier = ArenaTiers.Get(EM_ARENA_TYPE.EArenaPeak, season.LastGradeId);
        var newTier = ArenaTiers.Get(EM_ARENA_TYPE.EArenaPeak, season.CurGradeId);
        ShowPage("GO_Duan");
        Controls.Get<Image>("Image_SeasonDuan").Sprite = newTier.Badge;
        Controls.Get<Label>("Text_SeasonFrom").Text = oldTier.Name;
        Controls.Get<Label>("Text_SeasonTo").Text = newTier.Name;
        Controls.Get<Label>("Text_SeasonNext").Text = Text(_nextSeasonText, newTier.Name);
        var points = (float)ArenaSys.GetInstance().GetPoint(EM_ARENA_TYPE.EArenaPeak);
        Controls.Get<Image>("Image_SeasonPro").FillAmount = points / newTier.Steps[^1].MaxFra;
        RewardCells.Show(Controls.Get("GO_Reward"), RewardCells.ToRewards(season.RewardList));
        var files = ABResourcesFolder.GetInstance().arena;
        var stage = OpenStage(new Vector3(6.5f, 6, -34), new Vector3(6.5f, 4.6f, 0));
        stage.ShowEveningFireworks();
        stage.Add(files.SeasonCup_prefab, new Vector3(3.4f, 0, -4));
        stage.Cheer(stage.AddPlayer(new Vector3(-0.7f, 0, -6.5f), yaw: 170, size: 1.35f));
    }

    protected override void Frame()
    {
        if (_promotion == null && !_isPeakPromotion)
        {
            var step = Time.Delta * playSpeed;
            curFillAmount += Math.Clamp(endFillAmount - curFillAmount, -step, step);
            Controls.Get<Image>("Image_Pro").FillAmount = curFillAmount;
            return;
        }
        count += Time.Delta;
        if (_promotion is { } promotion && count >= _promotionSeconds)
        {
            _promotion = null;
            var next = UIMgr.instance.OpenPanel<SkyArena_GradeUpGradeUnLockPanel>();
            next.ShowView(promotion);
            next.CloseEvent += static _ => AskForRating();
            Close();
        }
    }

    /// <param name="tierIndex">Index of the new tier among all tiers.</param>
    private void ShowPromotion(int tierIndex)
    {
        var (from, to) = (ArenaTiers.GetBelow(tierIndex), ArenaTiers.Get(tierIndex));
        ShowPage("GO_DuanUp");
        curCloseType = CloseType.DelayClose;
        Controls.Get("Text_Touch").SetActive(_isPeakPromotion);
        Controls.Get("GO_StepPoint").SetActive(!_isPeakPromotion);
        Controls.Get<Image>("Image_DuanForm").Sprite = from.Badge;
        Controls.Get<Image>("Image_DuanTo").Sprite = to.Badge;
        Controls.Get<Label>("Text_DuanFrom").Text = from.Name;
        Controls.Get<Label>("Text_DuanTo").Text = to.Name;
        OpenStage(new Vector3(0, 7.5f, -40), new Vector3(0, 5.6f, 0)).Celebrate();
    }

    internal static string FormatGain(int changePoint) => $"<color=#a9ea4b> +{changePoint}</color>";

    private static string FormatChange(int changePoint) => changePoint >= 1 ? FormatGain(changePoint) : $"<color=#ff5656> {changePoint}</color>";

    private ArenaStage OpenStage(Vector3 cameraPosition, Vector3 lookAt)
    {
        var image = Controls.Get("Image_Stage");
        image.SetActive(true);
        return ArenaStage.Open(image, cameraPosition, lookAt);
    }

    private void ShowPage(string page)
    {
        foreach (var other in _pages)
        {
            Controls.Get(other).SetActive(other == page);
        }
    }

    /// <summary>Asks the player to rate the game, but only once, and not before the player has some points in raids.</summary>
    internal static void AskForRating()
    {
        const string askedKey = "SendRationMsg2"; // setting on this device
        var settings = UserDataManager.GetInstance();
        if (!settings.GetBool(askedKey) && GuideSys.GetInstance().CanAppRating() && RaidSeasonPoints >= GlobalInfo.ArenaPointTime)
        {
            settings.SetBool(askedKey, true);
            PlateformInterface.GetInstance().AppRating();
        }
    }
}
