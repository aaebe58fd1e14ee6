using static kwb.ResourcesFolderPath;

namespace kwb;

/// <summary>Finds packaged sprites and templates by folder and naming pattern. A path with no such asset gives null.</summary>
public sealed partial class LoadResourcesController : SingletonMonoDontDestroy<LoadResourcesController>
{
    // Keyed by kind as well: one path is asked for both as a template and as that template's component.
    private readonly Dictionary<(string Path, Type Kind), object?> resourceCache = [];

    /// <summary>A <see cref="Sprite"/>, a template's <see cref="Node"/>, or a component of that template.</summary>
    public T? Load<T>(string fullPath)
        where T : class
    {
        if (!resourceCache.TryGetValue((fullPath, typeof(T)), out var asset))
            resourceCache[(fullPath, typeof(T))] = asset = Find<T>(fullPath);
        return asset as T;
    }

    public T? Load<T>(string path, string? fileName)
        where T : class => Load<T>(path + fileName);

    public void ClearCache() => resourceCache.Clear();

    public Node? LoadGunModelById(int id, bool isExcellent = false) =>
        Load<Node>(FOLDER_WEAPONS, $"Weapon_{id}{(isExcellent ? "_excellent" : "")}");

    public Node? LoadGunProjectileById(int id) => Load<Node>(FOLDER_WEAPONS, $"WeaponProjectile_{id}");

    public Node? LoadPrefSkillByName(string name) => Load<Node>(FOLDER_SKILLS, name);

    public SkillAttackingSummon? LoadAttackSkillByName(string name) => Load<SkillAttackingSummon>(FOLDER_SKILLS, name);

    public SkillPassiveSummon? LoadPassiveSkillByName(string name) => Load<SkillPassiveSummon>(FOLDER_SKILLS, name);

    public SkillEvoSummon? LoadEvoSkillByName(string name) => Load<SkillEvoSummon>(FOLDER_SKILLS, name);

    public UltimateSkill? LoadUltimateSkillByName(string name) => Load<UltimateSkill>(FOLDER_ULTIMATE_SKILLS, name);

    public Node? LoadPrefEquipmentSkillByName(string name) => Load<Node>(FOLDER_EQUIPMENT_SKILLS, name);

    public Node? LoadPrefTownModByName(string name) => Load<Node>(name);

    public DifficultyModifier? LoadDifficultyModifier(int id) => DifficultyCatalog.Find(FOLDER_DIFFICULTY + id);

    public DifficultyModifier? LoadMapBuffDefbuffModifier(int id) => DifficultyCatalog.Find(FOLDER_MAP_BUFF + id);

    private static object? Find<T>(string path)
        where T : class =>
        typeof(T) == typeof(Sprite) ? Art.Find(path)
        : typeof(T) == typeof(Node) ? Templates.Find(path)
        : Templates.Find(path)?.Get<T>();
}
