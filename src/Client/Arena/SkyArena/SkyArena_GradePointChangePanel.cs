using AccountMsg;
using Vantor.Sys.Arena;
using Vantor.Sys.Guide;

namespace Vantor.UI.Arena.SkyArena;

/// <summary>What a raid has done to the player's points, which an advert may improve; or the step from one class to the next.</summary>
public sealed class SkyArena_GradePointChangePanel : UIBase_Info
{
    /// <summary>Of the bar, each second.</summary>
    private const float playSpeed = 0.1f;

    private const float _promotionSeconds = 2;

    private uint _promotion;
    private float count;
    private float curFillAmount;
    private float endFillAmount;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Arena.SkyArena.Prefab.SkyArena_GradePointChangePanel_prefab;

    public override void OnCreate()
    {
        OpenAnimatonId = -1;
        CloseAnimatonId = -1;
        Controls.OnClick("Button_Bg", () =>
        {
            if (_promotion == 0)
            {
                Close();
            }
        });
        Controls.OnClick("Button_PlayVideo", PlayVideo);
    }

    /// <param name="isShow">An advert may be offered.</param>
    public void ShowPointChange(int changePoint, bool isShow)
    {
        const int doubles = 407001;
        const int protects = 407007;
        const int leftToday = 407002;
        var points = PlunderArenaSys.GetInstance().SeasonPoint;
        var classId = PlunderArenaSys.GetInstance().GetClassInfo().ClassId;
        ShowView(isPromotion: false);
        Controls.Get<Image>("Image_Duan").Sprite = ArenaClasses.GetBadge(classId);
        Controls.Get<Label>("Text_Duan").Text = ArenaClasses.GetName(classId);
        Controls.Get<Label>("Text_Point").Text = points.ToString();
        Controls.Get<Label>("Text_PointChange").Text = changePoint >= 1 ? $"<color=#a9ea4b>+{changePoint}</color>" : $"<color=#FF8A7A>{changePoint}</color>";
        curFillAmount = ArenaClasses.GetProgress(classId, points - changePoint);
        endFillAmount = ArenaClasses.GetProgress(classId, points);
        Controls.Get<Image>("Image_Pro").FillAmount = curFillAmount;

        var left = GetAdvertsLeft();
        Controls.Get("GO_Video").SetActive(isShow && left > 0);
        Controls.Get<Label>("Text_ButtonPlay").Text = Text(changePoint < 1 ? protects : doubles);
        Controls.Get<Label>("Text_Count").Text = Text(leftToday, left.ToString());
    }

    public void ShowFstGetGradeReward(uint FstRwdGradeId)
    {
        _promotion = FstRwdGradeId;
        var reached = ArenaClasses.Of(FstRwdGradeId);
        ShowView(isPromotion: true);
        Controls.Get<Image>("Image_DuanForm").Sprite = ArenaClasses.GetBadge(reached - 1);
        Controls.Get<Image>("Image_DuanTo").Sprite = ArenaClasses.GetBadge(reached);
        Controls.Get<Label>("Text_DuanFrom").Text = ArenaClasses.GetName(reached - 1);
        Controls.Get<Label>("Text_DuanTo").Text = ArenaClasses.GetName(reached);
    }

    /// <summary>Who has come some way in the arena has an opinion of the game.</summary>
    public override void OnClosed()
    {
        const string asked = "SendRationMsg2";
        base.OnClosed();
        var stored = UserDataManager.GetInstance();
        if (!stored.GetBool(asked) && GuideSys.GetInstance().CanAppRating() && PlunderArenaSys.GetInstance().SeasonPoint >= GlobalInfo.ArenaPointTime)
        {
            stored.SetBool(asked, true);
            PlateformInterface.GetInstance().AppRating();
        }
    }

    protected override void Frame()
    {
        if (_promotion == 0)
        {
            var step = Time.Delta * playSpeed;
            curFillAmount += Math.Clamp(endFillAmount - curFillAmount, -step, step);
            Controls.Get<Image>("Image_Pro").FillAmount = curFillAmount;
        }
        else if ((count += Time.Delta) >= _promotionSeconds)
        {
            UIMgr.instance.OpenPanel<SkyArena_GradeUpGradeUnLockPanel>().ShowView(_promotion);
            Close();
        }
    }

    /// <summary>0 also while the last one was too short a time ago.</summary>
    private static int GetAdvertsLeft()
    {
        var rules = SchemeMgr.singleton.GetAdInfoMgr().GetAdInfoByType((int)EM_AD_TYPE.EArenaPointProtect);
        return rules != null && PlayerSys.GetInstance().GetPlayerData().playerAdData is [var advert, ..]
            && (long)SysMgr.GetInstance().ServerTime_Second >= advert.LastUseTime + rules.cooling
            && PlateformInterface.GetInstance().GetPlateformInterface().GetIsOpenAds() ? rules.timesPerDay - (int)advert.DayUseCount : 0;
    }

    private void ShowView(bool isPromotion)
    {
        Controls.Get("GO_DuanUp").SetActive(isPromotion);
        Controls.Get("GO_Point").SetActive(!isPromotion);
    }

    /// <summary>The arena opens anew when the server has granted the points.</summary>
    private void PlayVideo() => PlateformInterface.GetInstance().ShowRewardedAd(() =>
    {
        PlayerSys.GetInstance().RequestADWelfare(EM_AD_TYPE.EArenaPointProtect);
        Close();
    });
}
