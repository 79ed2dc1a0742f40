using AccountMsg;

namespace Vantor.LocalServices;

/// <summary>The player's own record: name, looks, language and resources.</summary>
internal sealed class RoleArea : Area
{
    public RoleArea(Session session)
        : base(session) => On<MSG_REQUEST_CHANGE_ACCOUNT_INFO>(Change);

    public override void Enter()
    {
        var role = Player.Role;
        role.ResourcesStorageData.Clear();
        role.ResourcesStorageData.Add(Purse.Stores);
        role.ResourcesBuildData.Clear();
        role.ResourcesBuildData.Add(Home.LeftInProducers);
        Send(role);
    }

    private void Change(MSG_REQUEST_CHANGE_ACCOUNT_INFO request)
    {
        var value = request.Value ?? new();
        switch (request.Type)
        {
            case EM_ACCOUNT_ATTR_TYPE.EAatFaceId:
                Player.Role.FaceId = value.StringVal;
                break;
            case EM_ACCOUNT_ATTR_TYPE.EAatFaceFrame:
                Player.Role.FaceFrame = (int)value.Uint32Val;
                break;
            case EM_ACCOUNT_ATTR_TYPE.EAatLanguage:
                Player.Role.Language = value.Uint32Val;
                break;
            case EM_ACCOUNT_ATTR_TYPE.EAatSkin:
                Player.Role.SkinId = value.Uint32Val;
                break;
        }
        Send(new MSG_RESP_CHANGE_ACCOUNT_INFO { Type = request.Type, Value = value });
    }
}
