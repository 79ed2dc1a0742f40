namespace Vantor.SDK.Tests;

/// <summary>Tests push messages, which a phone shows while the game is closed.</summary>
public sealed class PushTests : IDisposable
{
    private readonly SignedInPlayer _player = new();

    public void Dispose() => _player.Dispose();

    /// <summary>
    /// After the end of a session, FCM and APNS must register the phone again. In "APNS initialize 0", the 0 is the number of the publisher's brand.
    /// </summary>
    [Theory]
    [InlineData(VantorRemoteNotificationServicePlanEnumeration.PreferedADM, "FCM initialize,FCM SDKValueChanged gameId 5,FCM OnForciblyRegisterForNextTime,FCM uninitialize")]
    [InlineData(VantorRemoteNotificationServicePlanEnumeration.PreferedBranded, "GeTui initialize,GeTui SDKValueChanged gameId 5,GeTui uninitialize")]
    [InlineData(VantorRemoteNotificationServicePlanEnumeration.APNS, "APNS initialize 0,APNS SDKValueChanged gameId 5,APNS OnForciblyRegisterForNextTime")]
    public void Push_services_get_the_calls_they_need(VantorRemoteNotificationServicePlanEnumeration plan, string calls)
    {
        var phone = new TestPhone();
        _player.Device.Phone = phone;
        VantorConfigurationManager.Configuration.RemoteNotificationServicePlanEnumeration = plan;
        ModulesManager.ShareInstance.GetPushNotification().Initialize();
        PostNotification(VantorNotification.GameIdChanged);
        PostNotification(VantorNotification.SessionExpired);
        ModulesManager.ShareInstance.Reset();
        PostNotification(VantorNotification.SessionExpired);
        Assert.Equal(calls.Split(',').Length, phone.Calls.Count);
        Assert.All(calls.Split(',').Zip(phone.Calls), static pair => Assert.StartsWith(pair.First, pair.Second));

        static void PostNotification(string name) => VantorNotificationCenter.SharedInstance.PostNotification(name, "5");
    }

    [Fact]
    public void Push_tasks_wait_for_the_players_consent()
    {
        var phone = new TestPhone();
        _player.Device.Phone = phone;
        var sdk = new Keelson(VantorConfigurationManager.Configuration.Game); // the game's entry point to the SDK
        _player.Device.Finish(() => sdk.Initialize("server_config"));
        Assert.Empty(phone.Calls);
        _player.Device.Finish(sdk.QuickLogin);
        Assert.Empty(phone.Calls);
        sdk.Startup(); // starts the phone's push service, which saves the first task
        // Each task for the SDK is a file. Task 1 registers the phone, task 2 reports the opened message, and 9 can't be read.
        Assert.Contains(_player.Account, File.ReadAllText(Path.Combine(TestPhone.Tasks, "1")));
        phone.Open("a message");
        File.WriteAllText(Path.Combine(TestPhone.Tasks, "9"), "nonsense");
        RunTasksAndAssertRemaining("1", "2", "9");
        Consent.IsGiven = true;
        _player.Servers.Accounts.SimulatedFault = static _ => LocalServices.WebFault.Failure;
        RunTasksAndAssertRemaining("2", "9"); // only task 2 is kept for another attempt; the phone itself repeats the registration
        _player.Servers.Accounts.SimulatedFault = null;
        RunTasksAndAssertRemaining("9");

        VantorNotificationCenter.SharedInstance.PostNotification(VantorNotification.SessionExpired, null);
        RunTasksAndAssertRemaining("9");
        sdk.Uninitialize(newGameId: "10001900001");
        Assert.Equal(["FCM initialize", "FCM OnForciblyRegisterForNextTime", "FCM SDKValueChanged gameId 10001900001", "FCM uninitialize"], phone.Calls);
        Assert.DoesNotContain(_player.ServerLog, static line => line.Contains("push")); // the log would contain the path of a refused push request

        // Lets the SDK work on all tasks, and checks which of them are left.
        void RunTasksAndAssertRemaining(params string[] remainingTasks)
        {
            _player.Device.Finish(ModulesManager.ShareInstance.Get<VantorPushTask>().RunTasks);
            Assert.Equal(remainingTasks, Directory.GetFiles(TestPhone.Tasks).Select(Path.GetFileName).Order());
        }
    }
}
