namespace Vantor.BattleEngine;

/// <summary>The skills, buffs, summons, heroes and race bonuses that the client has added to the battle.</summary>
internal sealed class Definitions
{
    private readonly Dictionary<int, Skill> _skills = [];
    private readonly Dictionary<int, Buff> _buffs = [];
    private readonly Dictionary<int, SummonArg> _summons = [];
    private readonly Dictionary<(int Id, int Star), HeroConfigArg> _heroes = [];
    private readonly Dictionary<(int Race, int Target), int> _raceDamage = [];

    public void Add(in SkillArg arg) => _skills[arg.id] = new Skill(arg);

    public void Add(in BuffArg arg) => _buffs[arg.id] = new Buff(arg);

    public void Add(in SummonArg arg) => _summons[(int)arg.id] = arg;

    public void Add(in HeroConfigArg arg) => _heroes[(arg.id, arg.star)] = arg;

    /// <summary>Sets the damage that heroes of a race do to heroes of another one, in ten-thousandths of the normal damage.</summary>
    public void SetRaceDamage(int race, int target, int share) => _raceDamage[(race, target)] = share;

    public Skill? Skill(int id) => _skills.GetValueOrDefault(id);

    public Buff? Buff(int id) => _buffs.GetValueOrDefault(id);

    public SummonArg? Summon(int id) => _summons.TryGetValue(id, out var summon) ? summon : null;

    public HeroConfigArg? Hero(int id, int star) => _heroes.TryGetValue((id, star), out var hero) ? hero : null;

    /// <summary>Returns the damage that a race does to another one, in ten-thousandths of the normal damage.</summary>
    public int RaceDamage(int race, int target) => _raceDamage.GetValueOrDefault((race, target), Measure.HundredPercent); // by default 100 %
}
