using Vantor.Sys.Hero;
using Vantor.Sys.Quest;
using Vantor.UI.Quest;

namespace Vantor.UI.Role;

/// <content>The part that shows the hero's story, and the reward that the player can claim once after getting the hero.</content>
public sealed partial class HeroShowPanel
{
    private GoodsItem _StoryReward = null!;

    /// <summary>Id of the hero whose story is shown.</summary>
    private int Story_LastHeroId;

    /// <summary>Whether a click on the reward claims it.</summary>
    private bool HasStoryReward => _HeroData is { IsOwned: true, Rewarded: false };

    private void InitStory()
    {
        _StoryReward = Controls.Get("StoryReward").GetOrAddComponent<GoodsItem>();
        _StoryReward.OnItemClickEvent += OnButton_RewardClick;
        this.HearResult(SysMessageTypes.SMT_Hero_Reward, ShowClaimedStoryReward);
    }

    private void ShowHeroStory()
    {
        if (Story_LastHeroId != _info.Id)
        {
            Story_LastHeroId = _info.Id;
            ShowStorySections();
        }
        ShowStoryReward();
    }

    private void ShowStorySections()
    {
        var content = Controls.Get("HeroStoryContent").DestroyAllChildNow().Transform;
        foreach (var section in _info.HeroStoryInfoList ?? [])
        {
            var entry = ResourcesManager.Instance.Instantiate(ABResourcesFolder.GetInstance().UI.Role.HeroShow.Prefab.HeroStoryItem_prefab, content)!;
            entry.AddComponent<HeroStoryItem>().Show(section);
        }
        UITools.GetInstance().RefreshContentSizeFitter(content.Owner);
    }

    private void ShowStoryReward()
    {
        Controls.ShowWhile("Image_Reward_Flag", () => HasStoryReward);
        _StoryReward.Owner.SetActive(_info.RewardRes?.Count > 0);
        if (_info.RewardRes?.Count > 0)
        {
            _StoryReward.InitItem(index: 0, _info.RewardRes[0].ItemId, _info.RewardRes[0].Num);
            // Intended: the reward of a guest hero, whom an event lends to the player, always looks claimed. Only the red dot shows whether the player
            // can still claim it.
            var looksClaimed = _HeroData.Rewarded || _HeroData.IsGuest;
            // "Employ" marks the reward as received.
            _StoryReward.SetEmployLock(looksClaimed || !_HeroData.IsOwned, Employ: looksClaimed, Lock: !looksClaimed && !_HeroData.IsOwned);
            _StoryReward.PlayeSelectedEffect(_HeroData.IsOwned && !looksClaimed, MarskType: false); // the glow of a reward that can be claimed
        }
    }

    /// <summary>Claims the reward. If that isn't possible, shows all items of the reward.</summary>
    private void OnButton_RewardClick(int itemId, int count)
    {
        if (HasStoryReward)
        {
            HeroSys.GetInstance().RequestHeroReward(_HeroData.HeroId);
            return;
        }
        UIMgr.instance.OpenPanel<QuestRewardTip>().ShowItemList(_info.RewardRes, Text(SharedTexts.RewardPreview), "", _HeroData.Rewarded ? (int)BoxStatus.Taken : 0);
    }

    private void ShowClaimedStoryReward(int heroId)
    {
        if (heroId == _HeroData.HeroId)
        {
            ShowStoryReward();
            RewardInfo.ShowGained(_info.RewardRes);
        }
    }
}
