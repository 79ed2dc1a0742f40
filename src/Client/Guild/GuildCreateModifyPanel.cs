using GuildMsg;
using Vantor.Sys.Guild;

namespace Vantor.UI.Guild;

/// <summary>A new guild, or the settings of the player's own.</summary>
public sealed class GuildCreateModifyPanel : UIBase_Panel
{
    private const int _create = 80090;
    private const int _flags = 7;
    private const int _nameLength = 14;
    private const int _noticeLength = 200;
    private const int _shortNameLength = 4;

    private InputField _name = null!;
    private InputField _shortName = null!;
    private InputField _notice = null!;
    private Dropdown _language = null!;
    private TabCtrl _flag = null!;
    private TabCtrl _review = null!;

    /// <summary>Null for a new guild.</summary>
    private GUILD_INFO? aGuildInfo;

    private static GuildCreateCondition Rules => SchemeMgr.singleton.GetGuildInfoMgr().aGuildInfo._GuildCreateCondition;

    private bool IsNewName => aGuildInfo != null && (_name.Text.Trim() != aGuildInfo.Name || _shortName.Text != aGuildInfo.ShortName);

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.GuildList.Prefab.GuildCreateModifyPanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        _name = Controls.Get<InputField>("InputField_Name");
        Limit(_name, _nameLength, "Text_Limit1");
        _notice = Controls.Get<InputField>("InputField_Notice");
        Limit(_notice, _noticeLength, "Text_Limit3");
        _shortName = Controls.Get<InputField>("InputField_ShortName");
        _shortName.Filter = static (_, place, letter) => char.IsAsciiLetter(letter) || (place > 0 && char.IsAsciiDigit(letter)) ? letter : '\0';
        _shortName.Changed.Add(KeepShortName);
        Limit(_shortName, _shortNameLength, "Text_Limit2");
        _language = Controls.Get<Dropdown>("Btn_LanguageChange");
        _language.SetOptions(LanguageType.GetLanguage());
        _flag = Controls.Get("GO_Flags").AddComponent<TabCtrl>();
        _flag.InitTab("Btn_Flag");
        for (var flag = 0; flag < _flags; flag++)
        {
            _flag.GetTabObj(flag)!.Transform.Find("Image_Icon")!.Owner.GetComponent<Image>()!.Sprite = UIResourcesMgr.GetInstance().GetGuildFlagIcon(flag + 1);
        }
        _review = Controls.Get("GO_Review").AddComponent<TabCtrl>();
        _review.InitTab("Btn_Review");
        _name.Changed.Add(_ => ShowCost());
        _shortName.Changed.Add(_ => ShowCost());
        Controls.OnClick("Btn_CreateOrModify", OnCreateOrModifyClick);
        this.Hear(SysMessageTypes.SMT_Guild_CREATE, On_SMT_Guild_CREATE);
        this.Hear(SysMessageTypes.SMT_Guild_ModifyInfo, On_SMT_Guild_ModifyInfo);
    }

    public void PrepareCreateMode()
    {
        _flag.SetSelectedTab(0);
        _language.Value = Math.Max(0, GameStringMgr.GetInstance().GlobalInfo.GlobalList.FindIndex(static info => info.LanguageId == GameStringMgr.GetInstance().CurLanguageId));
        ShowMode(_create, _create);
    }

    public void ShowModifyInfo()
    {
        const int settings = 683038;
        const int save = 683036;
        aGuildInfo = GuildSys.GetInstance().GuildData!.GuildMsgData!;
        _name.Text = aGuildInfo.Name;
        _shortName.Text = aGuildInfo.ShortName;
        _notice.Text = aGuildInfo.Notice;
        _language.Value = Math.Max(0, GameStringMgr.GetInstance().GlobalInfo.GlobalList.FindIndex(info => info.LanguageId == aGuildInfo.LanguageType));
        _flag.SetSelectedTab(FlagOf(aGuildInfo));
        _review.SetSelectedTab(ReviewOf(aGuildInfo));
        Controls.Get("GO_JoinSet").SetActive(true);
        ShowMode(settings, save);
    }

    /// <summary>What is typed stays short enough, and a label counts it.</summary>
    private void Limit(InputField field, int length, string counter)
    {
        var limit = field.AddComponent<InputCtrl>();
        limit.SetLimitLength(length);
        limit.OnLengthChangedEvent += Show;
        Show(0);

        void Show(int count) => Controls.Get<Label>(counter).Text = $"{count}/{length}";
    }

    /// <summary>It begins with a letter, also when the first one was deleted.</summary>
    private void KeepShortName(string text)
    {
        if (text != "" && !char.IsAsciiLetter(text[0]))
        {
            _shortName.Text = "";
        }
    }

    private void ShowMode(int title, int action)
    {
        Controls.Get<Label>("TitleTxt").Text = Text(title);
        Controls.Get("Btn_CreateOrModify").GetComponentInChildren<Label>(includeInactive: true)!.Text = Text(action);
        ShowCost();
    }

    private void ShowCost()
    {
        const int renaming = 683037;
        var cost = aGuildInfo == null ? Rules.CreatorCsot : Rules.RenameCost;
        Controls.Get("GO_Cost").SetActive(aGuildInfo == null || IsNewName);
        Controls.Get("GO_Cost").GetComponentInChildren<Label>(includeInactive: true)!.Text = cost.ToString();
        Controls.Get("Text_Tip").SetActive(IsNewName);
        Controls.Get<Label>("Text_Tip").Text = Text(renaming, cost.ToString());
    }

    /// <summary>Tells the player what is wrong with the names.</summary>
    private bool CheckInputIsRight()
    {
        const int noName = 80097;
        const int noShortName = 80093;
        const int tooShort = 80084;
        var wrong = _name.Text.Trim() == "" ? noName : _shortName.Text == "" ? noShortName : _shortName.Text.Length < _shortNameLength ? tooShort : 0;
        if (wrong != 0)
        {
            Toast(wrong);
        }
        return wrong == 0;
    }

    private void OnCreateOrModifyClick()
    {
        const int found = 80092;
        const int rename = 92153;
        if (!CheckInputIsRight())
        {
            return;
        }
        if (aGuildInfo == null)
        {
            Pay(found, Rules.CreatorCsot, () => GuildSys.GetInstance().CreateGuild(_name.Text.Trim(), _shortName.Text, Language(), (uint)_flag.GetTabId(), Notice()));
        }
        else if (IsNewName)
        {
            Pay(rename, Rules.RenameCost, Modify);
        }
        else
        {
            Modify();
        }
    }

    private static void Pay(int question, int gems, Action agreed)
    {
        if (PlayerSys.GetInstance().GetResource_Gemstone() < gems)
        {
            MessagePanelMgr.GetInstance().OfferGems();
            return;
        }
        MessagePanelMgr.GetInstance().ShowInputPanel(-1, (isAgreed, _) =>
        {
            if (isAgreed)
            {
                agreed();
            }
        }, titleTextId: question, ResId: -(int)ResourceType.RT_Gem, resCount: gems, isShow: false);
    }

    /// <summary>Where nothing is written stands what every guild says.</summary>
    private string Notice() => _notice.Text.Trim() is { Length: > 0 } written ? written : Text(Rules.GuildDesc);

    private int Language() => GameStringMgr.GetInstance().GlobalInfo.GlobalList[_language.Value].LanguageId;

    /// <summary>What stays as it is isn't sent, except for the banner. Without any change, nothing is.</summary>
    private void Modify()
    {
        var guild = aGuildInfo!;
        var language = Language() == guild.LanguageType ? 0 : Language();
        var notice = _notice.Text.Trim() == guild.Notice ? "" : Notice();
        var isChanged = IsNewName || language != 0 || notice != "" || _flag.GetTabId() != FlagOf(guild) || _review.GetTabId() != ReviewOf(guild);
        if (isChanged)
        {
            GuildSys.GetInstance().RequestModifyGuildInfo(
                Changed(_name.Text.Trim(), guild.Name), Changed(_shortName.Text, guild.ShortName), language, (uint)_flag.GetTabId(), notice, _review.GetTabId() + 1);
        }

        static string Changed(string text, string former) => text == former ? "" : text;
    }

    private static int FlagOf(GUILD_INFO guild) => (int)Math.Min(guild.WarFlagIndex, _flags - 1);

    private static int ReviewOf(GUILD_INFO guild) => (guild.Flag & (1u << (int)EM_GuildFlagType.E_AUTO)) != 0 ? 0 : 1;

    private void On_SMT_Guild_CREATE(int Result, object? aData)
    {
        const int created = 80106;
        if (Result != 0)
        {
            Toast(GuildSettingMgr.GetRefusal((GuildRetCode)Result));
            return;
        }
        Close(Immediately: true);
        GuildViewPanel.Enter(created);
    }

    private void On_SMT_Guild_ModifyInfo(int Result, object? aData)
    {
        Toast(Result == 0 ? Text(SharedTexts.Saved) : GuildSettingMgr.GetRefusal((GuildRetCode)Result));
        ShowModifyInfo();
    }
}
