namespace Vantor.Battle.Components.Events;

/// <summary>An action that creates an entity: a hero, a building, an island or an effect.</summary>
public struct Struct_Create : IBattleAction
{
    public E_Entity eFunction;
    public short eSubType;
    public int markID;
    public string? name;
    public int playerID;
    public int armyID;
    public (int x, int y) gridPos;
    public int tblID;
    public int level;
    public int star;
    public E_MarchingType eMarchingType;
    public E_Direction eDir;
    public E_CampSide eCampSide;
    public Vector2Long hp;
    public (int x, int y) energy;
    public bool core;
    public Vector3 offset;
    public int ownerMarkID;
    public bool isHang;
    public E_HangPoint eHangPoint;
    public string? socketPath;
    public bool enable;
    public Func<Transform?>? model;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

public sealed class CompEvent_Create : CompEvent<Struct_Create>;

public sealed class TriggerData_Create(int id, int beginFps, int endFps, Struct_Create data)
    : TriggerData<CompEvent_Create, Struct_Create>(E_Action.Create, id, beginFps, endFps, data);
