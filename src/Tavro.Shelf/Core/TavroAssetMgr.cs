/*
 * Holds loaded music cues and templates in static banks, each a table from a short id to an asset.
 * The Add methods load and store, while the Get methods only look up, so a thing has to be added
 * before it is asked for; the Destroy methods take it out again. Being static, the banks are
 * shared by all callers, and what they hold stays until it is destroyed.
 */
using Tavro.Engine;
using Tavro.Engine.Audio;

namespace Tavro.Shelf;

/// <summary>Keeps at hand, by short names, what a place will need again and again. What cannot be done is said in the log.</summary>
public static class TavroAssetMgr
{
    /// <summary>
    /// Destroying a cue makes the sound bank forget it too, by the cue's own Name and not by the
    /// id; templates have no such step and only leave their table.
    /// </summary>
    private static readonly Bank<Cue> _bgm = new(
        "BGM", static id => GameLoop.Current.Sound.Bank.Cues.GetValueOrDefault(id), static cue => GameLoop.Current.Sound.Bank.Forget(cue.Name));
    private static readonly Bank<Template>
        _enemy = Of("Enemy", "Monsters"), _skill = Of("Skill", "Skill"), _stage = Of("Stage", "Stages"), _particle = Of("Particle", "Particle");

    /// <summary>Where all but music is looked for.</summary>
    public static Templates Templates { get; } = new();

    public static void AddBGM(string id) => _bgm.Add(id);
    public static void AddEnemy(string id) => _enemy.Add(id);
    public static void AddSkill(string id) => _skill.Add(id);
    public static void AddStage(string id) => _stage.Add(id);
    public static void AddParticle(string id) => _particle.Add(id);

    public static Cue? GetBGM(string id) => _bgm.Get(id);
    public static Template? GetEnemy(string id) => _enemy.Get(id);
    public static Template? GetSkill(string id) => _skill.Get(id);
    public static Template? GetStage(string id) => _stage.Get(id);
    public static Template? GetParticle(string id) => _particle.Get(id);

    public static void DestroyBGM(string id) => _bgm.Destroy(id);
    public static void DestroyEnemy(string id) => _enemy.Destroy(id);
    public static void DestroySkill(string id) => _skill.Destroy(id);
    public static void DestroyStage(string id) => _stage.Destroy(id);
    public static void DestroyParticle(string id) => _particle.Destroy(id);

    public static void DestroyAll()
    {
        _bgm.Clear();
        foreach (var bank in (ReadOnlySpan<Bank<Template>>)[_enemy, _particle, _skill, _stage])
            bank.Clear();
    }

    /// <summary>
    /// Templates is initialised after the banks, so it is read inside the lambda, when something is
    /// added; AddEnemy("Wolf") then looks for "Monsters/Wolf".
    /// </summary>
    private static Bank<Template> Of(string kind, string folder) => new(kind, id => Templates.Find($"{folder}/{id}"));

    private sealed class Bank<T>(string kind, Func<string, T?> load, Action<T>? unload = null) where T : class
    {
        private readonly Dictionary<string, T> _assets = [];

        /// <summary>
        /// A failed load stores nothing, so the same id can be tried again later.
        /// </summary>
        public void Add(string id)
        {
            if (_assets.ContainsKey(id))
                Log.Info($"{kind} {id} Already Exist!");
            else if (load(id) is { } asset)
                _assets.Add(id, asset);
            else
                Log.Warn($"There is no {kind} {id}.");
        }

        public T? Get(string id)
        {
            if (_assets.TryGetValue(id, out var asset))
                return asset;
            Log.Warn($"{kind} id {id} Not Found!!");
            return null;
        }

        public void Destroy(string id)
        {
            if (_assets.Remove(id, out var asset))
                unload?.Invoke(asset);
            else
                Log.Warn($"Destroying {kind} id {id} Failed!!");
        }

        public void Clear()
        {
            // Destroy takes entries out of the table, so the loop runs over a copy of the keys.
            foreach (string id in _assets.Keys.ToArray())
                Destroy(id);
        }
    }
}
