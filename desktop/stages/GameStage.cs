using System.Collections;
using Engine;
using Game.Features.Characters;
using Game.Model;
using Game.Net;
using Game.Platform;
using QuorinsKit;
using Rules.Boxers;
using Rules.Tables;
using Rules.Texts;
using Velmora.SocialPlatforms;

namespace Desktop;

/// <summary>The game itself, without a title: a guest logs in, gets a boxer if he has none, and stands in the lobby.</summary>
public sealed class GameStage : IStage
{
    public string Name => "game";

    public void Open()
    {
        ReadTables();
        new SceneObject("Start").Add<GuestStart>();
    }

    /// <summary>Client and server share one process here, so the tables must serve both.</summary>
    static void ReadTables()
    {
        StringTable.Language = StringTable.DefaultLanguage;
        var folder = Path.Combine(Device.contentFolder, "files", "tables");
        XmlUtil.ParallelDecryptDeserializeAll(folder, "ffs", UsingFlags.All, File.ReadAllText(Path.Combine(folder, "key.txt")).Trim(), out var message);
        XmlUtil.TableBuildAll(message, checkValidity: true);
        if (XmlUtil.Faults is [var first, ..])
            throw new InvalidDataException(first);
    }

    sealed class GuestStart : SceneComponent
    {
        QuorinsResult? _result;

        protected override void Started() => StartRoutine(Begin());

        IEnumerator Begin()
        {
            if (GameService.hasGameToken)
                GameService.Login(Take);
            else
                GameService.Login(PlatformType.GUEST, Take);
            yield return StartRoutine(Answer());

            GameService.LoadGameData(-1, null, (result, it) =>
            {
                AccountDataManager.instance.Init(it);
                Take(result);
            });
            yield return StartRoutine(Answer());

            if (!AccountDataManager.isCreated)
            {
                var name = "";
                CharacterService.RequestRecommentNickname((result, free) =>
                {
                    name = free;
                    Take(result);
                });
                yield return StartRoutine(Answer());

                var face = CharacterCustomizeTable.Instance.GetItem(CostumeType.FACE)![0].itemId;
                CharacterService.RequestCreateCharacter(name, "", QuorinsNative.GetCountryCode(), face, (result, _) => Take(result));
                yield return StartRoutine(Answer());
            }

            Scenes.Load("main");
        }

        void Take(QuorinsResult result) => _result = result;

        IEnumerator Answer()
        {
            while (_result == null)
                yield return null;
            if (!_result.isSuccess)
                throw new InvalidOperationException($"{_result}");
            _result = null;
        }
    }
}
