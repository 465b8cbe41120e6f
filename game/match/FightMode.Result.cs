namespace Game.Match;

public abstract partial class FightMode
{
    /// <summary>What the player's side did in this match.</summary>
    public virtual GameResultAttribute? ownRecord => GameManager.player.OrNull()?.gameResultAttribute;

    /// <summary>After a knock-out whoever stands; else who has more left, health before defence points. A draw is lost.</summary>
    public virtual bool CalcPlayerWin()
    {
        if (GameManager.player is not { } player || GameManager.enemy is not { } enemy)
            return false;
        return GameManager.isKO || rules.needsKnockOut ? GameManager.isKO && GameManager.downPlayer != player : HasMoreLeft(player, enemy);
    }

    /// <summary>The decision after the last bell.</summary>
    public static bool HasMoreLeft(Character boxer, Character opponent)
    {
        var (own, other) = (Rounded(boxer.normalizeHP), Rounded(opponent.normalizeHP));
        return own > other || own == other && Rounded(boxer.normalizeDP) > Rounded(opponent.normalizeDP);

        static float Rounded(float share) => Math.Min(share + 0.0001f, 1);
    }

    /// <summary>The player leaves the ring with his head up. Whoever fought for points can do so without a victory.</summary>
    protected virtual bool isProud => GameManager.isPlayerWin;

    /// <summary>The graph shows the end of the match.</summary>
    public virtual void OnPreGameResult()
    {
        // Whoever lost without lying down would stand between the winner and the camera.
        var isKo = GameManager.isKO && GameManager.player is not { gameResultAttribute.isSurrender: true };
        if (!isKo)
        {
            BreakTimeSystem.TakeCorners();
            NewReplayManager.RecordCorners();
        }
        if (SequenceManager.available)
            SequenceManager.instance.OnGameResult(isProud, isKo);
        RoundSystem.EndEffects();
        (isPlayingPreGameResult, isPlayingKOEffect) = (true, false);
        // A ring without a login has no account to keep a result for, and its report would end the bout before the winner is honoured.
        if (!GameManager.isReplayMatch && GameService.memberIdx != 0)
            KeptResult.Draft(GameManager.isPlayerWin, Report);
        SoundManager.OnDecided(isProud);
        BoxerHud.Tell(hud => hud.OnMatchDecided());
        if (isProud && !GameManager.isPlayerWin)
            RoundSystem.ShowEffect("WellFought");
        else
            GameManager.NotifyGameResult();
        BoxerRecords.RemoveLast(NewReplayEventType.ShowRoundEffect);
        BoxerRecords.Add(NewReplayEventType.WaitForSeconds, 5f);
        BoxerRecords.Add(NewReplayEventType.ReplayEnd);
    }

    /// <summary>The server knows of a victory before the match is over for the player.</summary>
    public void SaveVictory(Action? then = null) => MatchService.AdWinSave(_ => then?.Invoke());

    /// <summary>And then asks for its result, once.</summary>
    public virtual void OnGameResult()
    {
        if (isPlayingPreGameResult)
            Report();
    }

    void Report()
    {
        WriteGameResultKOData();
        WriteGameResultPlayerData();
        WriteGameResultEnemyData();
        RequestGameResult();
    }

    /// <summary>
    /// The match must not be lost: when no answer came, the same request goes out again, and the server answers it as it did the
    /// first time. When it refused, the player goes back to where he came from.
    /// </summary>
    public virtual void OnRequestGameResultError(QuorinsResult result)
    {
        if (result.isSuccess)
            return;

        if (result.errorTag == QuorinsResult.ErrorTag.CLIENT)
            UIPopupUtil.ShowCommonPopup(
                StringTable.Instance.GetItem("Popup_Error_Title"),
                StringTable.Instance.Format("Popup_GameResultError_Desc", "ClientErrorCode", result.errorCode) ?? "",
                eCommonPopupType.OK_CANCEL, RequestGameResult, () => QuorinsKitController.Instance.Restart(), Prompts.Text("Popup_NetworkOut_Button_Retry"));
        else
            UIPopupShortcut.CreateServerRequestFailed(result, EndGameOnError);
    }

    /// <summary>The server settles the match as it thinks right. So whoever was to be beaten, and all else that the game knows, is asked for again.</summary>
    public virtual void EndGameOnError()
    {
        GameManager.ForgetToday();
        GameManager.QuitGame();
        GameManager.Reset();
        GameManager.ResetCharacter();
        CloseRoom();
        GameManager.ForceBack(null);
    }

    /// <summary>A mega punch that ends it all is worth more.</summary>
    static void WriteGameResultKOData()
    {
        if (GameManager.isKO && GameManager.downPlayer is { isMegaPunchDown: true } fallen)
            GameManager.GetOpponent(fallen)?.gameResultAttribute.megaPunchScore = MegaPunchScore.MegaPunchKo;
    }

    static void WriteGameResultPlayerData() => WriteGameResult(GameManager.player);

    /// <summary>The opponent's record goes to the server beside the player's.</summary>
    protected virtual void WriteGameResultEnemyData() => WriteGameResult(GameManager.enemy);

    /// <summary>Each kind of match has its own request.</summary>
    protected abstract void RequestGameResult();

    /// <summary>How strong he was, and what he wore.</summary>
    protected static void WriteGameResult(Character? boxer)
    {
        if (boxer is not { characterData: { } data })
            return;

        var record = boxer.gameResultAttribute;
        record.equippedGlove = data.GetEquippedGearItem(GearSlotType.GLOVE_SLOT1);
        record.equippedGloveSlot1 = data.GetEquippedGearItem(GearSlotType.GLOVE_SLOT2);
        record.equippedGloveSlot2 = data.GetEquippedGearItem(GearSlotType.GLOVE_SLOT3);
        record.equippedArmorSlot1 = data.GetEquippedGearItem(GearSlotType.ARMOR_SLOT1);
        record.equippedArmorSlot2 = data.GetEquippedGearItem(GearSlotType.ARMOR_SLOT2);
        record.Stat = boxer.statSystem?.GetTable_LevelStatTable()?.statData;
        record.Skills = boxer.GetAllSkillItem();
    }
}
