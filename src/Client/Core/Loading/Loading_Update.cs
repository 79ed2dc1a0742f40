using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Vantor.Tools;
using Vantor.UI.Account;

namespace Vantor.Controller.Loading;

/// <summary>Stops the player during maintenance or if the app is too old, and shows the notices of the app configuration.</summary>
public sealed class Loading_Update : ILoadingStatus
{
    private const int _maintenanceText = 57;
    private const int _noticeText = 58;
    private const int _updateAvailableText = 150110;

    /// <summary>How far this step is. The steps themselves are in <see cref="LoadingStatus"/>.</summary>
    private LoadingStatus2 _LoadingStatus;

    private AnnouncementPanel? _AnnouncementPanel;
    private IDisposable? _configSubscription;

    public IEnumerator DoLoad()
    {
        UpdateStatus();
        yield break;
    }

    public LoadingStatus2 GetLoadingStatus() => _LoadingStatus;

    public void StopLoad() => CloseAnnouncementPanel(isImmediate: true);

    /// <summary>Returns which step this is. <see cref="GetLoadingStatus"/> returns how far it is.</summary>
    public LoadingStatus GetStatus() => LoadingStatus.Update;

    private void UpdateStatus() => _LoadingStatus = CheckVersionUpdate() ? LoadingStatus2.Loading_Working : LoadingStatus2.Loading_Over;

    /// <summary>Shows the first notice that applies, or closes the notice if none applies. Returns whether a notice is shown.</summary>
    private bool CheckVersionUpdate()
    {
        Log.Info("CheckVersionUpdate 1");
        var platform = PlateformInterface.GetInstance().GetPlateformInterface();
        var config = platform.GetAppConfig();
        var maintenance = platform.GetMaintainInfo();
        if (IsLockedOutBy(maintenance))
        {
            OpenAnnouncementPanel().ShowAnnouncement(
                Text(_maintenanceText),
                FormateMessage(
                    config?.Messages.content.maintain ?? "", GetTimeString(maintenance.startAt), GetTimeString(maintenance.endAt), config?.Update.maintainRewardNum ?? "", ""),
                config?.LinkUrl.mediaUrl ?? "",
                CanClose: false, // the player can only leave the game or load the configuration again
                TimeDown: maintenance.endAt - maintenance._ServerTime, // seconds until the maintenance ends; then the panel loads the configuration again
                CloseQuit: true); // the button for leaving ends the game
            return true;
        }
        if (config != null && VersionManager.CompareVersion(config.ForcedUpdate.packageVersion) > 0) // newer than the game
        {
            Log.Info($"aAppConfig 3:{config.ForcedUpdate.packageVersion}");
            var message = FormateMessage(config.Messages.content.forceUpdate, "", "", "", config.ForcedUpdate.packageVersion);
            OpenAnnouncementPanel().ShowUpdate(config.Update.GetUpdateUrl, config.LinkUrl.mediaUrl, Text(_updateAvailableText), message, CanSkip: false);
            return true;
        }
        if (config != null && VersionManager.CompareVersion(config.PathUpdata.packageVersion) > 0) // an update that the player can skip
        {
            OpenAnnouncementPanel().ShowUpdate(config.Update.GetUpdateUrl, config.LinkUrl.mediaUrl, Text(_updateAvailableText), config.Messages.content.update, CanSkip: true);
            return true;
        }
        if (config?.LoginTip is { isOpen: 1 } tip && platform.GetServerTime() is var now && now >= tip.startTime && now <= tip.endTime)
        {
            OpenAnnouncementPanel().ShowAnnouncement(Text(_noticeText), config.Messages.content.login, "", CanClose: true, TimeDown: 0, CloseQuit: false);
            return true;
        }
        CloseAnnouncementPanel();
        return false;
    }

    /// <summary>Whether maintenance keeps this player out. Players on the white list can enter.</summary>
    private static bool IsLockedOutBy([NotNullWhen(true)] MaintainInfo? maintenance)
    {
        if (maintenance == null)
        {
            return false;
        }
        Log.Info("CheckVersionUpdate 2");
        if (maintenance.state != 1) // 1 keeps players out
        {
            return false;
        }
        Log.Info("CheckVersionUpdate 3");
        return !maintenance.whiteLis.Any(account => ulong.TryParse(account, out var id) && id == PlayerSys.OwnId);
    }

    private static string FormateMessage(string Msg, string startAt, string endAt, string reward, string AppVersion) =>
        Msg.Replace("{0}", startAt).Replace("{1}", endAt).Replace("{2}", reward).Replace("{3}", AppVersion);

    /// <summary>Formats a time in seconds since 1970 as the player's local time.</summary>
    private static string GetTimeString(long time)
    {
        Log.Info($"GetTimeString:{time}");
        Log.Info($"GetTimeString:{TimeZoneInfo.Local}");
        return DateTimeOffset.FromUnixTimeSeconds(time).LocalDateTime.ToString("yyyy.MM.dd HH:mm:ss", CultureInfo.InvariantCulture);
    }

    private AnnouncementPanel OpenAnnouncementPanel()
    {
        if (_AnnouncementPanel == null)
        {
            Log.Info("OpenAnnouncementPanel");
            _configSubscription = SysMessageMgr.GetInstance().Listen(SysMessageTypes.SMT_LOADING_APPConfig, (_, _) => On_SMT_LOADING_APPConfig());
            _AnnouncementPanel = UIMgr.instance.OpenPanel<AnnouncementPanel>();
            _AnnouncementPanel.SetOnCloseEvent(OnAnnouncementPanelClose);
        }
        return _AnnouncementPanel;
    }

    /// <summary>Continues loading after the player has closed a notice.</summary>
    private void OnAnnouncementPanelClose() => _LoadingStatus = LoadingStatus2.Loading_Over;

    private void On_SMT_LOADING_APPConfig()
    {
        Log.Info("On_SMT_LOADING_APPConfig");
        UpdateStatus();
    }

    /// <param name="isImmediate">Whether to close the notice without an animation.</param>
    private void CloseAnnouncementPanel(bool isImmediate = false)
    {
        _configSubscription?.Dispose();
        if (_AnnouncementPanel != null)
        {
            Log.Info("CloseAnnouncementPanel");
            if (isImmediate)
            {
                _AnnouncementPanel.Close(Immediately: true);
            }
            else
            {
                _AnnouncementPanel.DoClose();
            }
            _AnnouncementPanel = null;
        }
    }
}
