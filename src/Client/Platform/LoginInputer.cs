using System.Collections;
using System.Globalization;
using System.Security.Cryptography;
using Vantor.Tools;

namespace Vantor.UI.Login;

/// <summary>The login panel for platforms without an account service. Only developers change the user id and the server.</summary>
public sealed class LoginInputer : UIBase_Input
{
    /// <summary>Name of the file with the ids of earlier players, for <see cref="CacheMgr"/>.</summary>
    public const string UserIds = "/UserIdList.txt";

    private InputField InputField_UserID = null!;
    private InputField InputField_IP = null!;
    private InputField InputField_Port = null!;
    private InputField InputField_SessionKey = null!;
    private InputField InputField_Name = null!;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Login.prefab.LoginInput_prefab;

    public override bool NeedShowPanelBase() => false; // nothing is dimmed, and a click beside the panel doesn't close it

    public override float OnOpenAnimation() => 0;

    public override float OnCloseAnimation() => 0;

    public override void OnCreate()
    {
        Controls.OnClick("Button", OnEnterClick);
        var cache = new CacheMgr();
        var players = FindEarlierPlayers(cache);
        InputField_UserID = SetUpInputField("InputField_UserID", "Dropdown_UserId", players, NewPlayer());
        InputField_UserID.Text = players.FirstOrDefault(IsUserId, InputField_UserID.Text); // a damaged file can contain other lines
        // The game never adds servers to the next two lists. Developers can write them into the files.
        InputField_IP = SetUpInputField("InputField_IP", "Dropdown_IP", cache.GetCacheList("/IPList.txt"), PlayerSys.GetInstance().EditorServerIP);
        InputField_Port = SetUpInputField(
            "InputField_Port", "Dropdown_Port", cache.GetCacheList("/PortList.txt"), PlayerSys.GetInstance().Port.ToString(CultureInfo.InvariantCulture));
        InputField_SessionKey = Controls.Get<InputField>("InputField_SessionKey");
        InputField_Name = Controls.Get<InputField>("InputField_Name");
        Controls.Get("Newcomer").SetActive(players.Count == 0);
        InputField_UserID.Changed.Add(user => Controls.Get("Newcomer").SetActive(!players.Contains(user)));
        // This picture shows a robin. The loading screen uses it, too.
        Controls.Get<Image>("Image_Robin").Sprite = UIResourcesMgr_Base.GetIconFromPath("UI/Login/Sprite/EN", "Loading.jpg");
    }

    /// <summary>Reopens the panel later if another input panel has replaced it before the login.</summary>
    public override void OnClosed()
    {
        base.OnClosed();
        if (PlayerSys.OwnId == 0)
        {
            UIMgr.instance.StartRoutine(Reopen());
        }
    }

    /// <summary>Logs the player in with the entered values.</summary>
    public void OnEnterClick()
    {
        var player = PlayerSys.GetInstance();
        player.EditorServerIP = InputField_IP.Text;
        if (!int.TryParse(InputField_Port.Text, NumberStyles.None, CultureInfo.InvariantCulture, out var port))
        {
            return;
        }
        player.Port = port;
        player.SessionKey = InputField_SessionKey.Text;
        if (ulong.TryParse(InputField_UserID.Text, NumberStyles.None, CultureInfo.InvariantCulture, out var userId))
        {
            player.NewName = InputField_Name.Owner.ActiveInHierarchy ? InputField_Name.Text.Trim() : ""; // the field is hidden for earlier players
            player.SetUserId(userId, AssessKey: ""); // nothing reads this key: the login server gets SessionKey
            Close();
        }
    }

    protected override void Frame()
    {
        if (Input.IsPressed(Key.Enter) && Controls.Get<Button>("Button").IsUncovered())
        {
            OnEnterClick();
        }
    }

    /// <summary>Returns the ids of earlier players, latest first. If there are none, returns all players of the servers on this device.</summary>
    private static IReadOnlyList<string> FindEarlierPlayers(CacheMgr cache)
    {
        var players = cache.GetCacheList(UserIds);
        return players.Any(IsUserId) ? players : BuildSettings.Get("Players").Split(' ', StringSplitOptions.RemoveEmptyEntries);
    }

    private static bool IsUserId(string line) => ulong.TryParse(line, NumberStyles.None, CultureInfo.InvariantCulture, out _);

    /// <summary>Returns a random id for a new player.</summary>
    private static string NewPlayer() => RandomNumberGenerator.GetInt32(100_000, int.MaxValue).ToString(CultureInfo.InvariantCulture);

    private static IEnumerator Reopen()
    {
        do
        {
            yield return null;
        }
        while (UIMgr.instance.HasPanel(UILayer.Input));
        if (PlayerSys.OwnId == 0)
        {
            UIMgr.instance.OpenPanel<LoginInputer>();
        }
    }

    /// <summary>Fills an input field with the latest of the earlier values, and its dropdown with all of them.</summary>
    private InputField SetUpInputField(string fieldName, string dropdownName, IReadOnlyList<string> earlierValues, string defaultValue)
    {
        var field = Controls.Get<InputField>(fieldName);
        var dropdown = Controls.Get<Dropdown>(dropdownName);
        dropdown.SetOptions([.. earlierValues]);
        field.Text = earlierValues.FirstOrDefault(defaultValue);
        dropdown.Chosen.Add(index => field.Text = dropdown.Options[index]);
        dropdown.Owner.SetActive(dropdown.Options.Count > 0);
        return field;
    }
}
