using Vantor.Sys.Mall;

namespace Vantor.UI.Mall;

/// <summary>A row with a step of the activity pass. The classes for other passes derive from it.</summary>
public class BattlePassPointItem : SkinPart
{
    /// <summary>The page of the pass, which also has the player's progress.</summary>
    private ContentBase _pass = null!;

    /// <summary>The step that the row shows.</summary>
    private PassStep _info = null!;
    private BPItemState _stateFree;

    /// <summary>State of the step's premium rewards.</summary>
    private BPItemState _statePay;

    /// <summary>Text id of the message that premium rewards are locked.</summary>
    protected virtual int LockedTip => 520020;

    /// <summary>Which rewards can be claimed now: free, premium or both; 0 for none.</summary>
    private int Option
    {
        get
        {
            if (!_pass.IsRunning)
            {
                return 0;
            }
            var free = _stateFree == BPItemState.BP_Available ? BattlePassSys.Free : 0;
            var premium = _statePay == BPItemState.BP_Available ? BattlePassSys.Premium : 0;
            return free | premium;
        }
    }

    /// <param name="begin">The goal of the previous step; 0 for the first step.</param>
    public virtual void Init(ContentBase pass, PassStep step, int begin)
    {
        _pass = pass;
        _info = step;
        _stateFree = pass.StateOf(step, isPremium: false);
        _statePay = pass.StateOf(step, isPremium: true);
        Controls.Get<Label>("Text_Lv").Text = NameOf(step);
        Controls.Get<Image>("Progress").FillAmount = GetFillAmount(pass, step, begin);
        Controls.Get("GO_Way").SetActive(step.Goal > begin); // the progress bar
        Controls.Get("Image_Reached").SetActive(pass.Progress >= step.Goal);
        ShowRewards(step);

        var isLocked = pass.IsRunning && _stateFree == BPItemState.BP_Got && _statePay == BPItemState.BP_Lock;
        var isClaimed = pass.IsRunning && _stateFree == BPItemState.BP_Got && _statePay == BPItemState.BP_Got;
        Controls.Get("Btn_Lock").SetActive(isLocked);
        Controls.Get("Btn_Receive").SetActive(!isLocked && !isClaimed);
        Controls.Get("Btn_Receive").SetGrey(Option == 0);
    }

    protected virtual string NameOf(PassStep step) => step.Goal.ToString();

    /// <param name="option">Which rewards of the step to claim: 1 the free ones, 2 the premium ones, 3 both.</param>
    protected virtual void Claim(int step, int option) => BattlePassSys.GetInstance().RequestBattlePassGetReward(step, option);

    protected override void Created()
    {
        Controls.OnClick("Btn_Lock", () => Toast(LockedTip));
        Controls.OnClick("Btn_Receive", () =>
        {
            if (Option != 0)
            {
                Claim(_info.Index, Option);
            }
        });
    }

    /// <summary>Returns how much of the bar from the previous step to this one is filled, from 0 to 1.</summary>
    private static float GetFillAmount(ContentBase pass, PassStep step, int begin)
    {
        if (pass.Progress >= step.Goal)
        {
            return 1;
        }
        return pass.ShowsProgressBetweenSteps ? Math.Max(0, (pass.Progress - begin) / (float)(step.Goal - begin)) : 0;
    }

    private void ShowRewards(PassStep step)
    {
        const int freeType = 0;
        const int premiumType = 1;
        var free = step.Rewards.FindAll(static reward => reward.Type == freeType);
        Fill("Item_Free", free.Count == 1 ? free[0] : null, _stateFree);
        var isLarge = free.Count > 6; // more than fit in the usual two rows of three
        Controls.Get("GO_Gifts").SetActive(free.Count > 1);
        Controls.Get("GO_Gifts").GetComponent<GridLayout>()!.Columns = isLarge ? 4 : 3;
        ((RectTransform)Controls.Get("GO_Gifts").Transform).SizeDelta = new Vector2(isLarge ? 440 : 328, 214);
        Controls.Get("GO_Gifts").Transform.LocalScale = Vector3.One * (isLarge ? 0.45f : 0.58f);
        RewardCells.Show(Controls.Get("GO_Gifts"), free.Select(static reward => new QuestReward { ItemId = reward.Id, Num = reward.Num }), _stateFree == BPItemState.BP_Got);
        var premium = step.Rewards.FindAll(static reward => reward.Type == premiumType);
        Fill("Item_Pay1", premium.ElementAtOrDefault(0), _statePay);
        Fill("Item_Pay2", premium.ElementAtOrDefault(1), _statePay);
        Controls.Get("Image_Open").SetActive(_pass.IsRunning && _stateFree == BPItemState.BP_Available);
    }

    private void Fill(string cell, BPReward? reward, BPItemState state) => Controls.Get(cell).GetOrAddComponent<BattlePassGoodsItem>().Init(_pass, reward, state);
}
